"""The first words for new players: very easy, and played in this order."""

WORDS = {
    "English": "HOUSE WATER APPLE MUSIC BREAD TRAIN",
    "French": "LIVRE POMME TABLE FLEUR PLAGE SUCRE",
    "Spanish": "PERRO PLAYA LIBRO MUNDO NOCHE FRUTA",
    "German": "APFEL KATZE BLUME TISCH SONNE MILCH",
    "Italian": "LIBRO PORTA MONDO FIORE TRENO LATTE",
    "Portuguese": "LIVRO PRAIA FESTA CARRO NOITE FRUTA",
    "Russian": "КНИГА ШКОЛА ЛАМПА РЫБКА ВЕСНА ПОЕЗД",
    "Arabic": "كتاب مدرسة شجرة تفاح وردة سيارة",
    "Japanese": "さくら りんご いちご みかん くるま ともだち",
    "Korean": "사과 학교 나무 친구 하늘 바다",
}
