"""Korean words, counted in syllables. Answers are nouns; guesses may be any word in its dictionary form."""
import math
from collections import Counter

import sources

PARTICLES = sorted((
    "은 는 이 가 을 를 의 에 에서 에게 한테 도 만 로 으로 와 과 랑 이랑 야 이야 입니다 인 이에요 예요 이라고 "
    "까지 부터 보다 처럼 들 들이 들을 들은 들의 이나 나 요 이죠 에는 에서는 에도 하고 께 께서 이라는 이라 라고 라는 마다 조차 밖에 이지").split(),
    key=len, reverse=True)


def forms(code):
    return sources.korean_words()


def familiar(code):
    nouns = sources.korean_nouns()
    spoken = Counter()
    for token, rank in sources.subtitle_ranks("korean").items():
        stems = [token] + [token[:-len(end)] for end in PARTICLES if token.endswith(end)]
        noun = next((stem for stem in stems if stem in nouns), None)
        if noun:
            spoken[noun] += 80000 / (rank + 10)
    pictured = {word: count for word, count in sources.annotations("ko").items() if word in nouns}
    words = set(spoken) | set(pictured)
    return {word: math.log(spoken[word] + 5) + 0.5 * math.log(1 + pictured.get(word, 0)) for word in words}
