using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// Plays the story from the first frame on, as a player would who goes straight for every mark.
public sealed class Story : IDisposable
{
    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*")) File.Delete(file);
    }

    [Fact]
    public void Begins_with_a_letter()
    {
        using var game = new RunningGame(new FileValues(_file)).UntilLogin();
        Assert.Empty(game.Errors);
        var player = game.Services.Get<IPlayerProvider>();
        game.Update(120);
        Assert.Empty(game.Errors);
        Assert.True(player.IsUnitExist);
        var buttons = game.Services.Get<IInteractableButtonsService>();
        player.Unit!.Body.Transform.Position = game.Services.Get<IQuestGiverProvider>().Get(new("OttisCounter")).Transform.Position + Vector3.Forward;
        game.Update(30);
        Assert.NotEmpty(buttons.ActiveButtons);
        buttons.ActiveButtons[0].ClickAsync().Forget();
        game.Update(120);
        player.Unit!.Body.Transform.Position = Places.Get(new("PaperclipPlaza")).Position;
        game.Update(60);
        Assert.Empty(game.Errors);
        Assert.Equal(600, game.State.Inventory.Cash.Amount);
    }
}
