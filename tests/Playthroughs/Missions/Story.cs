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
        game.Update();
        var courier = new Courier(game);
        courier.RunTo(game.Services.Get<IQuestGiverProvider>().Get(new("OttisCounter")).Transform.Position, 1.8f);
        courier.Talk(game.Services.Get<IInteractableButtonsService>());
        courier.WaitFor("Otti has spoken", () => game.Services.Get<IPointsOfInterestStorage>().GetAll().Count > 0);
        courier.RunTo(Places.Get(new("PaperclipPlaza")).Position, 10);
        courier.WaitFor("The mission is complete", () => game.State.Inventory.Cash.Amount == 600);
        Assert.Empty(game.Errors);
    }
}
