using Korrin.Common.Metagame.Core;

namespace Korrin.Tests.Start;

public sealed class StartTests : IDisposable
{
    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*")) File.Delete(file);
    }

    [Fact]
    public void ANewPlayerGetsZidavoAndFindsTheGameAgain()
    {
        using (var first = Start())
        {
            Assert.Empty(first.Errors);
            Assert.True(first.IsLoggedIn);
            Assert.Equal("Zidavo", first.State.CharacterSet.SelectedCharacter!.ToString());
            Assert.Equal(200, first.State.Inventory.Cash.Amount);
            first.Services.Get<IContentService>().ApplyContent([new ResourceContent(new Cash(50))]);
            first.Update();
        }

        using var second = Start();
        Assert.Empty(second.Errors);
        Assert.Equal(250, second.State.Inventory.Cash.Amount);
        Assert.Equal(2, second.Services.Get<ILoginService>().GetTodayLoginCount());
    }

    [Fact]
    public void AGameOfANewerVersionIsLeftAsItIs()
    {
        using (var newer = Start())
        {
            newer.State.ClientVersion = "99.0.0";
            newer.Services.Get<IGameStateStorage>().Save();
            newer.Update();
        }

        for (var i = 0; i < 2; i++)
        {
            using var older = Start();
            Assert.IsType<NewerGameException>(older.Failure);
            Assert.False(older.IsLoggedIn);
            Assert.Equal("99.0.0", older.State.ClientVersion);
        }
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

    private RunningGame Start() => new RunningGame(new FileValues(_file)).UntilLogin();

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
