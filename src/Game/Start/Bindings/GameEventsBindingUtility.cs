/*
 * Registers two event track systems and the controller for the player's use of skills.
 */
using Korrin.Features.InGameEventTracking;

namespace Korrin.Session;

public static class GameEventsBindingUtility
{
    public static void BindGameEventTracker(Container container)
    {
        container.Bind<GameEventTrackSystem>();
        container.Bind<PlayerSkillUseGameEventTrackController>();
        // Has the same short name as the class bound first, so its namespace is written out.
        container.Bind<GameServices.InGameEventTracking.GameEventTrackSystem>();
    }
}
