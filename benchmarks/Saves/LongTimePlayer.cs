namespace Korrin.Benchmarks;

/// The saved game of a player after years: all heroes, and thousands of entries in the history.
public static class LongTimePlayer
{
    public static readonly DateTime Now = new(2026, 5, 4, 18, 30, 15, 250, DateTimeKind.Utc);

    private static readonly string[] Heroes =
    [
        "Zidavo",
        "RidiVir",
        "Vezi",
        "Ruvizuri",
        "Vuvivor",
        "Zarirovid",
        "Ruror",
        "HackerGirl",
        "WizardGirl",
        "WizardBoy",
        "WizardMain",
        "WizardCompanion",
    ];

    public static GameState MakeState()
    {
        var state = new GameState
        {
            DeviceId = "0f3c9d2e71",
            ClientVersion = "1.4.2",
            CreatedAt = Now.AddYears(-3),
            QualityLevel = QualityLevel.ExtraLow,
            Player = new() { Nickname = "Morrow \"the\" Quick", Tags = { ["Suspect"] = true } },
        };
        AddHeroes(state);
        AddWorld(state);
        AddRewards(state);
        state.Pets.Creatures.Add(
            new()
            {
                InstanceId = "6f1a",
                PetId = new("Lampnewt"),
                CareCount = 9,
                CapturedAtUtcTicks = Now.Ticks,
                CurrentStage = 2,
            }
        );
        state.Mounts.ObtainedMounts.Add(new("Lampnewt"));
        return state;
    }

    private static void AddHeroes(GameState state)
    {
        state.CharacterSet.SelectedCharacter = CharacterId.Vezi;
        foreach (var hero in Heroes)
        {
            state.CharacterSet.Characters.Add(
                new()
                {
                    Id = new(hero),
                    Level = 1,
                    SelectedSkin = new(hero + "_plain"),
                    FlyEnergy = new() { Energy = 600, RestoreTime = Now.ToLocalTime() },
                }
            );
            for (var i = 0; i < 30; i++)
                state.SkillSet.Skills.Add(new() { Id = new($"{hero}_Skill{i}"), Level = 1 });
            for (var i = 0; i < 6; i++)
                state.SkinSet.Skins.Add(new() { Id = new($"{hero}_Outfit{i}") });
            state.CharacterSkinUnlockerSet.GoalUnlockers.Add(
                new() { CharacterSkinId = new($"{hero}_Outfit1"), Goals = { new() { Current = 40 } } }
            );
        }
    }

    private static void AddWorld(GameState state)
    {
        for (var i = 0; i < 1000; i++)
        {
            state.SideQuestSetProgress.MissionChainSetProgress.Add(
                new()
                {
                    ChainId = new($"Chain{i}"),
                    CompletedMissionsAmount = i,
                    MissionProgress = new() { IsCompleted = true, Attempts = 2 },
                }
            );
            state.RiddlesSet.CompletedRiddles.Add(new($"Riddle{i}"));
            state.WorldPuzzlesSet.SolvedPuzzles.Add(new($"Puzzle{i}"));
            state.CollectableSet.CollectedItems[new($"Item{i}")] =
                i % 9 == 0 ? WorldCollectableState.Equipped : WorldCollectableState.Default;
        }
        for (var i = 0; i < 60; i++)
        for (var camp = 0; camp < 3; camp++)
            state.CampSet.Add(new($"Camp{i}"), camp, 1_777_900_000 + i);
        state.LootBoxProgressState.OpenedChest[new("City")] = [.. Enumerable.Range(0, 400)];
    }

    private static void AddRewards(GameState state)
    {
        state.Inventory.Cash.SetAmount(87_000);
        state.Inventory.CharacterParts.Add(new(CharacterId.Ruvizuri, 65));
        state.OfferSet.Offers.Add(
            new()
            {
                Id = new("Offer0"),
                Timer = new() { StartTime = Now, Duration = TimeSpan.FromMinutes(30) },
            }
        );
        state.OfferSet.ShowLog[OfferShowReason.AfterInterstitial] = [new("Offer0"), new("Offer1")];
        for (var i = 0; i < 300; i++)
            state.OfferSet.AcceptLog[new($"Offer{i}")] = new() { Count = i, LastTimestamp = Now.AddHours(-i) };
        for (var i = 0; i < 100; i++)
            state.InternalStats.Data[$"Stat{i}"] = i;
    }
}
