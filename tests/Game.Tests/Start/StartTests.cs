using Korrin.Common.Metagame.Configuration.Data.DailyRewards;
using Korrin.Common.Metagame.Core;
using Korrin.UI.ViewMediators;

namespace Korrin.Tests.Start;

public sealed class StartTests : IDisposable
{
    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*"))
            File.Delete(file);
    }

    [Fact]
    public void ANewPlayerGetsZidavoAndFindsTheGameAgain()
    {
        using (var first = Start())
        {
            Assert.NoErrors(first.Errors);
            Assert.True(first.IsLoggedIn);
            Assert.Equal("Zidavo", first.State.CharacterSet.SelectedCharacter!.ToString());
            Assert.Equal(200, first.State.Inventory.Cash.Amount);
            Assert.True(AnalyticsSession.IsFirst);
            first.Services.Get<IContentService>().ApplyContent([new ResourceContent(new Cash(50))]);
            first.Update();
        }

        using var second = Start();
        Assert.NoErrors(second.Errors);
        Assert.Equal(250, second.State.Inventory.Cash.Amount);
        Assert.Equal(2, second.Services.Get<ILoginService>().GetTodayLoginCount());
        Assert.Equal(2, AnalyticsSession.Count);
    }

    [Fact]
    public void TheLoadingPictureIsDrawnBeforeTheLoadingBegins()
    {
        using var game = new RunningGame();
        game.Update(); // the first picture follows
        Assert.IsType<BootstrapState>(game.Services.Get<GameStateMachine>().ActiveState);
        Assert.True(game.UntilLogin().IsLoggedIn);
    }

    [Fact]
    public void AGameOfANewerVersionIsLeftAsItIsAndPlayedInACopy()
    {
        using (var newer = Start())
            Change(
                newer,
                $"\"ClientVersion\":\"{GameVersion.Current}\"",
                "\"ClientVersion\":\"99.0.0\",\"Moods\":[3],\"QualityLevel\":{\"Name\":\"Ultra\"}",
                ("\"Amount\":200", "\"Amount\":777")
            );

        for (var i = 0; i < 2; i++)
        {
            using var older = Start();
            Assert.NoErrors(older.Errors);
            Assert.Equal(777 + i, older.State.Inventory.Cash.Amount);
            older.Update(2);
            Assert.Equal(i == 0, IsTold(older));
            older.Services.Get<IContentService>().ApplyContent([new ResourceContent(new Cash(1))]);
            older.Update();
            Assert.Contains("99.0.0", Saved(older));
            Assert.Contains("777", Saved(older));
        }
    }

    /// Values that a later version has added, an editor has damaged, or a removed content pack has defined.
    [Theory]
    [InlineData("\"SelectedSkin\":\"zidavo\"", "\"SelectedSkin\":\"Armour\"")]
    [InlineData("\"SelectedCharacter\":\"Zidavo\"", "\"SelectedCharacter\":\"Somebody\"")]
    [InlineData("\"SelectedCharacter\":\"Zidavo\"", "\"SelectedCharacter\":\"\"")]
    [InlineData("\"Id\":\"Zidavo\"", "\"Id\":\"Somebody\"")]
    [InlineData("\"Id\":\"Zidavo\"", "\"Id\":\"\"")]
    [InlineData("\"DistrictId\":\"", "\"DistrictId\":\"Moon")]
    [InlineData("\"CompletedMissionsAmount\":0", "\"CompletedMissionsAmount\":5000")]
    [InlineData("\"Level\":1", "\"Level\":-3")]
    [InlineData("\"CharacterSet\":{", "\"CharacterSet\":7,\"Other\":{")]
    [InlineData("\"SkillSet\":{", "\"SkillSet\":7,\"Other\":{")]
    [InlineData("\"CharacterUnlock\":{", "\"CharacterUnlock\":7,\"Other\":{")]
    [InlineData("\"EquippedGadgets\":[],\"Gadgets\":[]", "\"EquippedGadgets\":[\"Anvil\"],\"Gadgets\":[{\"Id\":\"Anvil\"}]")]
    public void WhatThisVersionDoesNotKnowKeepsNobodyFromPlaying(string known, string unknown)
    {
        using (var first = new RunningGame(new FileValues(_file)).UntilPlay())
            Change(first, known, unknown);

        string key;
        using (var game = new RunningGame(new FileValues(_file)).UntilPlay())
        {
            Assert.True(game.Services.Get<IPlayerProvider>().Unit!.IsExist);
            Assert.Equal(200, game.State.Inventory.Cash.Amount);
            Assert.Contains(
                game.Services.Get<ISkillProvider>().GetAllObtainedSkills(CharacterId.Zidavo),
                skill => skill.Id == new SkillId("Zidavo_Attack")
            );
            Assert.True(game.Services.Get<ICharacterUnlockProvider>().Get().HasNextCharacter);
            Assert.All(game.Errors, error => Assert.StartsWith("An error has occurred while deserializing", error));
            key = KeyOf(game);
        }

        // A copy of the original file still has all values.
        File.Copy(_file + ".key", _file + ".kept.key");
        using (new EngineHost(new() { IsVirtual = true, Values = new FileValues(_file + ".kept") }))
            Assert.Contains(unknown, Preferences.Secret.Get(key, ""));
    }

    [Theory]
    [InlineData("\"Characters\":[", "\"Characters\":[{\"Id\":\"Somebody\",\"Level\":1},")]
    [InlineData("\"TemporaryCharacters\":[]", "\"TemporaryCharacters\":[{\"Id\":\"Somebody\",\"Level\":1}]")]
    [InlineData("\"ActiveWand\":\"\"", "\"ActiveWand\":\"Ladle\"")]
    public void WhoeverIsUnknownWaitsUnseen(string known, string unknown)
    {
        using (var first = Start())
            Change(first, known, unknown);
        using var game = new RunningGame(new FileValues(_file)).UntilPlay();
        Assert.True(game.Services.Get<IPlayerProvider>().Unit!.IsExist);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void APlayerIsToldThatTheDiskRefusesAndLosesNothing()
    {
        using (var game = new RunningGame(new FileValues(_file)).UntilPlay())
        {
            Directory.CreateDirectory(_file + ".new"); // nothing can be written beside it
            game.Services.Get<IContentService>().ApplyContent([new ResourceContent(new Cash(50))]);
            game.Update(360);
            Assert.True(IsTold(game));
            game.Player.Press(Key.Enter);
            game.Update(400);
            Assert.Equal(1, Clock.Scale);

            Directory.Delete(_file + ".new");
            game.Update(360);
        }
        using var next = Start();
        Assert.Equal(250, next.State.Inventory.Cash.Amount);
    }

    [Fact]
    public void WhatFailsOutsideHoldsUpNothing()
    {
        using var game = new RunningGame(new FileValues(_file), new() { Remote = new BrokenRemote() });
        game.Services.Get<ITriggerableActionsQueueController>().RegisterAction<BrokenAction>(TriggerableActionTriggerType.Login);
        game.UntilLogin();
        Assert.True(game.IsLoggedIn);
        Assert.Equal(2, game.Errors.Count);
    }

    [Fact]
    public void WhatIsChangedFromAfarHoldsForTheWholeRun()
    {
        using var game = new RunningGame(
            new FileValues(_file),
            new() { Remote = new Remote("""{ "DailyRewardViewSet": { "CurrentViewType": "Default" } }""") }
        ).UntilLogin();
        Assert.NoErrors(game.Errors);
        Assert.True(game.Services.Get<IGameConfigVersionProvider>().IsRemoteVersion);
        Assert.Equal(DailyRewardViewType.Default, game.Services.Get<IGameConfigProvider>().Get().DailyRewardViewSet.CurrentViewType);
        Assert.Equal(200, game.State.Inventory.Cash.Amount);
    }

    /// The mark is set once, at the first start.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoBeganWithoutANetworkStaysMarked(bool isOnline)
    {
        using (new RunningGame(new FileValues(_file), new() { IsReachable = () => isOnline }).UntilLogin()) { }
        using var next = new RunningGame(new FileValues(_file), new() { IsReachable = () => !isOnline }).UntilLogin();
        Assert.Equal(!isOnline, next.Services.Get<IPlayerTagsService>().IsTagActive("Suspect"));
    }

    private static string KeyOf(RunningGame game) => game.Services.Get<GameStateStorage>().StorageKey;

    private static string Saved(RunningGame game) => Preferences.Secret.Get(KeyOf(game), "");

    /// Whether the message is shown. The game is paused until the player has read it.
    private static bool IsTold(RunningGame game) =>
        Clock.Scale == 0 && game.Services.Get<IViewNavigationTrackingService>().CurrentViewName == nameof(SaveTroublePopupViewMediator);

    private static void Change(RunningGame game, string from, string to, params (string From, string To)[] more)
    {
        var text = Saved(game);
        foreach (var (old, other) in more.Prepend((from, to)))
        {
            Assert.Contains(old, text);
            text = text.Replace(old, other);
        }
        Preferences.Secret.Set(KeyOf(game), text);
    }

    private RunningGame Start() => new RunningGame(new FileValues(_file)).UntilLogin();

    private sealed class Remote(string transformation) : IRemoteValues
    {
        public string? Find(string key) => key == "config_transform_GameConfig" ? transformation : null;

        public Task<bool> Fetch(TimeSpan cacheExpiration) => Task.FromResult(true);
    }

    private sealed class BrokenRemote : IRemoteValues
    {
        public string? Find(string key) => null;

        public Task<bool> Fetch(TimeSpan cacheExpiration) => throw new IOException("The line is dead.");
    }

    private sealed class BrokenAction : ITriggerableAction
    {
        public int Priority => 0;

        public Task Trigger() => throw new InvalidOperationException("There is nothing to show.");
    }
}
