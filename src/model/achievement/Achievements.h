// Reports the character's progress to the platform's achievement service.
#pragma once

// Call it wherever an achievement may have been completed. It does nothing without such a service.
void updateAchievements();
