/*
 * Puts Stage at the place of the first ListeningHouse whose HouseId is the selected one; Prepare
 * must fetch the selection service before Rebind, and without a match Stage stays put.
 */
namespace Korrin.Missions;

/// Moves the cutscene to the house in which the player lives.
public sealed record ChosenHouseRebinder : ICutsceneRebinder
{
    private IHouseSelectionService _houses = null!;

    public required Transform Stage { get; init; }

    public void Prepare(Container container) => _houses = container.Get<IHouseSelectionService>();

    public void Rebind(TimelinePlayer director)
    {
        if (Scenes.FindAll<ListeningHouse>().Find(house => house.HouseId == _houses.SelectedHouseId) is { } home)
            Stage.Place = home.Transform.Place;
    }

    public void Complete() { }
}
