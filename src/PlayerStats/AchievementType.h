#pragma once

#include "Core/GameEvents/MissionTerms.h"
