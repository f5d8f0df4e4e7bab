using Korrin.Missions;

namespace Korrin.Playthroughs.Pairs;

internal static class Moments
{
    public static readonly IReadOnlyList<Moment> All =
    [
        new("Street", play => play.GoTo("PaperclipPlaza")),
        new(
            "BelowDeck",
            play =>
            {
                play.GoTo("GalleyHatch");
                play.Courier.WaitFor("The way down", () => play.Get<IInteractableButtonsService>().ActiveButtons.Count > 0);
                play.Courier.Use();
                play.Courier.WaitFor("Below", () => play.Courier.Position.Y < -15);
            }
        )
        {
            End = play =>
            {
                if (play.Courier.Position.Y > -15)
                    return;
                play.Use("WayUp");
                play.Courier.WaitFor("The street", () => play.Courier.Position.Y > -5);
            },
        },
        new(
            "OnThread",
            play =>
            {
                play.GoTo("PaperclipPlaza+0+25+0");
                play.Game.Player.Hold("WebSwing");
                play.Courier.WaitFor("A thread", () => play.Hero.HasAttribute(UnitAttributesUtility.WebSwinging), 5);
            }
        ),
        new("Knot", play => play.Use("KnotFerryHut")) { IsOnce = true },
        new(
            "Photo",
            play =>
            {
                play.StepOn("PhotoStand");
                play.Press("Interaction");
            }
        ),
        new("Dance", play => play.Use("DanceBoard")),
        new("Sparring", play => play.Use("SparringMat")),
        new("Talk", play => play.Courier.TalkTo("ThePen")) { End = GiveUpJob },
        new("HeroesWindow", play => play.Open("OpenHeroes")),
        new("Parcel", play => play.TakeJob("StreetJobs")) { End = GiveUpJob },
    ];

    /// Whoever is beaten need not go on with it.
    private static void GiveUpJob(Evening play)
    {
        if (!play.Get<ISideQuestService>().HasAcceptedMission())
            return;
        play.Hero.DeathHandler.ForceDeath();
        play.Courier.WaitFor("The job is over", () => !play.Get<ISideQuestService>().HasAcceptedMission());
        play.ComeToRest();
    }
}
