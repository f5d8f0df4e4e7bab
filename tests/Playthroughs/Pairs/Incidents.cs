using Korrin.UI;

namespace Korrin.Playthroughs.Pairs;

internal static class Incidents
{
    /// Metres. No player goes so far away from an unfinished task.
    private const float FarAway = 300;

    public static readonly IReadOnlyList<Incident> All =
    [
        new("Nothing", _ => { }),
        new("NextHero", play => play.Press("NextHero")),
        new("Fall", Fall),
        new("NewStart", play => play.StartAnew()),
        new("MissionRestart", RestartMission),
        new("WalkAway", play => play.Courier.Appear(play.Courier.Position with { Y = 0 } + Vector3.UnitX * FarAway)),
        .. new[] { "OpenHeroes", "OpenMenu", "OpenWishes", "OpenShop", "OpenSettings" }.Select(button => new Incident(
            button,
            play => play.Press(button)
        )),
        new("Quality", play => play.InSettings(settings => settings.QualityButtons[0].Click())),
        new("Language", play => play.InSettings(settings => settings.ViewModel!.LanguageSelector.LanguageButtons[^1].Select.Execute("ru"))),
        new("ActivityCompleted", OpenChest),
        new("MissionReward", BringParcel),
        new("Photo", TakePhoto),
        new("HeroWon", play => play.Receive(new CharacterContent(new("Ruvizuri"), 1))),
        new("Outfit", PutOnNewOutfit),
        new("Gadget", TakeGadget),
        new("Jump", play => play.Press("Jump", 0.6f)),
        new("OtherRide", play => play.Press("WebSwing")),
        new("Blow", play => play.Hero.Health.Subtract(play.Hero.Health.MaxHp / 2)),
        new(
            "ManyHeroes",
            play =>
            {
                for (var i = 0; i < 4; i++)
                    play.Press("NextHero");
            }
        ),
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

    /// Kills the hero, unless he is invulnerable.
    private static void Fall(Evening play)
    {
        if (play.Hero is { IsActive: true } hero && !hero.HasAttribute(UnitAttributesUtility.Invulnerable))
            hero.DeathHandler.ForceDeath();
    }

    /// Opens a chest right in front of the hero.
    private static void OpenChest(Evening play)
    {
        var chest = Scenes.FindAll<ChestLootBox>().Find(chest => !chest.IsCollected)!;
        chest.Transform.Position = play.Hero.Body.Position + play.Hero.Body.Forward;
        play.Wait(0.5f);
        play.Press("Interaction");
    }

    /// Delivers a parcel, unless the player is busy.
    private static void BringParcel(Evening play)
    {
        if (!play.IsInStreet || play.Get<ISideQuestService>().HasAcceptedMission())
            return;
        play.TakeJob("StreetJobs", "ParcelKitehouse");
        play.GoTo("Kitehouse");
    }

    private static void TakePhoto(Evening play)
    {
        if (play.IsInStreet)
            play.StepOn("PhotoStand");
        play.Press("Interaction");
    }

    /// Presses the button in the settings, if it can be reached and there is a mission.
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

    private static void PutOnNewOutfit(Evening play)
    {
        var outfits = play.Get<ICharacterSkinSetProvider>().Get().GetNotObtainedSkins(play.Squad.SelectedMember.CharacterId);
        if (outfits.FirstOrDefault() is not { } outfit)
            return;
        play.Receive(new CharacterSkinContent(outfit.Id));
        play.Get<ICharacterSkinService>().SelectSkin(outfit.Id);
    }

    private static void TakeGadget(Evening play)
    {
        var gadgets = play.Get<IGadgetConfiguration>().GetCharacterGadgets(play.Squad.SelectedMember.CharacterId);
        if (gadgets.Count > 0)
            play.Receive(new GadgetContent(gadgets[0], equipImmediately: true));
    }
}
