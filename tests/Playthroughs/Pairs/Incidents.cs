using Korrin.UI;

namespace Korrin.Playthroughs.Pairs;

internal static class Incidents
{
    /// Metres that nobody goes with something left to do.
    private const float FarAway = 300;

    public static readonly IReadOnlyList<Incident> All =
    [
        new("Nothing", _ => { }),
        new("NextHero", play => play.Press("NextHero")),
        new("Fall", Fall),
        new("NewStart", play => play.StartAnew()),
        new("MissionRestart", RestartMission),
        new("WalkAway", play => play.Courier.Appear(play.Courier.Position with { Y = 0 } + Vector3.UnitX * FarAway)),
        new("OpenHeroes", play => play.Press("OpenHeroes")),
        new(
            "PressedTwice",
            play =>
            {
                play.Press("Interaction");
                play.Press("Interaction");
            }
        ),
        new("Nightfall", play => play.BecomeNight()),
    ];

    /// Unless nothing can hurt the hero just now.
    private static void Fall(Evening play)
    {
        if (play.Hero is { IsActive: true } hero && !hero.HasAttribute(UnitAttributesUtility.Invulnerable))
            hero.DeathHandler.ForceDeath();
    }

    /// By the button in the settings, if one gets there and there is a mission.
    private static void RestartMission(Evening play)
    {
        play.Press("OpenSettings");
        for (var presses = 0; presses < 2; presses++)
        {
            if (Scenes.Find<SettingsPopupView>() is { RestartMissionButton: { SceneObject.IsActiveInScene: true } button })
                button.Click();
            play.Wait(0.5f);
        }
    }
}
