namespace Korrin.Playthroughs.Pairs;

/// Everything that can be owned is won as a player would, used, and still there after a restart.
public sealed class WonAndKept
{
    /// The number of chests that fill a page of the logbook.
    private const int ChestsForPage = 14;

    /// The cakes that a pet needs in addition to the trust from the story. There is one cake every hour.
    private const int Cakes = 3;
    private static readonly TimeSpan BetweenCakes = TimeSpan.FromMinutes(61);
    private static readonly TimeSpan Night = TimeSpan.FromHours(12);

    /// The rewards in the city beside the story.
    private static readonly Prize[] Prizes =
    [
        new("hero Ruvizuri", WinTrust),
        new("skill Ruvizuri_Stomp 1", play => play.Learn("Ruvizuri", "Ruvizuri_Stomp")),
        new("outfit zidavo_rain_cape", play => play.PutOn("Zidavo", "zidavo_rain_cape")),
        new("ware Broom_Harbour", play => play.Buy("Brooms", "Broom_Harbour")),
        new("page Free 1", FillPage),
        new("gift 1", play => play.TakeGift()),
    ];

    /// Plays the last stage and takes the reward.
    [Theory]
    [InlineData("Catch", 7, "hero Vezi")]
    [InlineData("SoupOfTheDay", 12, "gadget ThreadShot")]
    [InlineData("RoomToLet", 6, "hero WizardMain")]
    [InlineData("AFavourFirst", 12, "gadget SpoolTurret")]
    [InlineData("LoseNicely", 5, "hero WizardGirl")]
    [InlineData("ViewFromAbove", 6, "hero RidiVir")]
    [InlineData("Heavy", 4, "hero Ruror")]
    [InlineData("ThePilot", 7, "outfit zidavo_pilots_coat")]
    public void The_story_gives_it(string mission, int stage, string thing)
    {
        using var play = Evening.After(new(mission) { Stage = stage });
        play.Courier.Fight("It is given", () => Things(play).Contains(thing));
        play.GoHome();
        // Missions without a hero of their own add some progress towards the next hero.
        Assert.Equal(
            mission is "SoupOfTheDay" or "Heavy" ? 0 : 10,
            play.Game.State.Inventory.CharacterParts.Sum(parts => parts.Amount) % 20
        );
        Assert.Single(play.Game.State.InternalStats.SlowFrameRatio);
        Keep(play, thing);
    }

    [Fact]
    public void The_city_gives_it()
    {
        using var play = Evening.After(Past.Late);
        foreach (var prize in Prizes)
        {
            Assert.DoesNotContain(prize.Thing, Things(play));
            prize.Win(play);
            Assert.Contains(prize.Thing, Things(play));
        }
        Keep(play, [.. Prizes.Select(prize => prize.Thing)]);
    }

    /// A pet that has eaten enough grows overnight.
    [Fact]
    public void A_pet_is_found_again_at_each_age()
    {
        using var play = Evening.After(Past.Late);
        PetModel Pet() => play.Get<IPetCollectionService>().Pets.Single();
        play.Use("ShyNewt");
        play.Courier.WaitFor("It is tame", () => play.Get<IPetCollectionService>().Pets.Count > 0);
        for (var age = PetGrowthStage.Baby; ; age++)
        {
            play.StartAnew(Night);
            Assert.Equal(age, Pet().GrowthStage);
            if (age == PetGrowthStage.Adult)
                break;
            while (!Pet().IsUpgrading)
            {
                play.Courier.Appear(Scenes.Find<PetFeedingPoint>()!.Transform.Position + Vector3.Forward * 1.5f);
                play.Courier.Use();
                play.Wait(9);
            }
        }
        Assert.NoErrors(play.Game.Errors);
    }

    private static void Keep(Evening play, params string[] things)
    {
        foreach (var thing in things)
            Use(play, thing);
        var owned = Belongings.Of(play.Game.State);
        Assert.NoErrors(play.Game.Errors);
        play.StartAnew(Night);
        play.ComeToRest();
        Assert.Empty(owned.FindLost(Belongings.Of(play.Game.State)));
        foreach (var thing in things)
            Use(play, thing);
        Assert.NoErrors(play.Game.Errors);
    }

    private static IReadOnlyList<string> Things(Evening play) => Belongings.Of(play.Game.State).Things;

    /// Uses a reward for its purpose. Pages and gifts have already been taken.
    private static void Use(Evening play, string thing)
    {
        switch (thing.Split(' '))
        {
            case ["hero", var hero]:
                play.Send(hero);
                Assert.Equal(hero, $"{play.Hero.Stats.Preset.Id}");
                break;
            case ["skill", var skill, _]:
                play.Send(skill.Split('_')[0]);
                Assert.Contains(play.Hero.CombatManager.ActiveSkills!.AllSkills, known => known.Key == skill);
                break;
            case ["outfit", var outfit]:
                play.PutOn("Zidavo", outfit);
                Assert.Equal(outfit, $"{play.Get<ICharacterProvider>().Get(new("Zidavo")).CurrentSkin}");
                break;
            case ["gadget", var gadget]:
                play.TakeAlong("Zidavo", gadget);
                play.Send("Zidavo");
                var before = Charges();
                play.Press("Gadget");
                Assert.True(Charges() < before, $"{gadget} does nothing.");
                break;
            case ["ware", var ware]:
                play.Send("WizardMain");
                play.Press("WebSwing");
                play.Courier.WaitFor("In the air", () => play.Courier.IsFlying, 5);
                Assert.Equal(ware, $"{play.Hero.Equipment!.BroomSlot.CurrentEquipmentId}");
                play.Land();
                break;
        }

        float Charges() => play.Hero.CombatManager.ActiveSkills!.AllSkills.Sum(skill => skill.GetCurrentCharges());
    }

    private static void WinTrust(Evening play)
    {
        for (var i = 0; i < Cakes; i++)
        {
            play.StartAnew(BetweenCakes);
            play.GiveCake("Ruvizuri");
        }
    }

    private static void FillPage(Evening play)
    {
        var chests = Scenes.FindAll<ChestLootBox>().Where(chest => !chest.IsCollected && !chest.IsBlocked).Take(ChestsForPage);
        foreach (var chest in chests.ToList())
        {
            play.Courier.Appear(chest.Transform.Position + chest.Transform.Forward);
            play.Press("Interaction");
            play.Wait(1);
        }
        play.ComeToRest();
        play.TurnPage(1);
    }
}
