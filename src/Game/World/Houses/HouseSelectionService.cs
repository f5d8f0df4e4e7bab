namespace Korrin.World;

/// The house of the Village in which the heroes live.
public interface IHouseSelectionService
{
    event Action<HouseId>? HouseSelected;

    /// Raised with the house to which an answer of the test belongs.
    event Action<HouseId>? HouseAnswered;
    bool IsTestCompleted { get; }
    bool HasSelectedHouse { get; }
    HouseId SelectedHouseId { get; }
    HouseConfig SelectedHouse { get; }
    HouseTestSession StartTest();

    /// Chooses a house, also when one is chosen already.
    void SelectHouse(HouseId houseId);
}

public sealed class HouseSelectionService(IGameStateStorage gameStateStorage, HouseSetConfiguration houses, IContentService contentService)
    : IHouseSelectionService
{
    public event Action<HouseId>? HouseSelected;
    public event Action<HouseId>? HouseAnswered;

    public bool IsTestCompleted => gameStateStorage.Get().HouseSelection.IsTestCompleted;
    public bool HasSelectedHouse => !string.IsNullOrEmpty(gameStateStorage.Get().HouseSelection.SelectedHouseId);
    public HouseId SelectedHouseId => HasSelectedHouse ? new(gameStateStorage.Get().HouseSelection.SelectedHouseId) : houses.DefaultHouseId;
    public HouseConfig SelectedHouse => houses.GetConfig(SelectedHouseId);

    public HouseTestSession StartTest() => new(houses.TestQuestions, house => HouseAnswered?.Invoke(house));

    public void SelectHouse(HouseId houseId)
    {
        var house = houses.GetConfig(houseId); // throws for an unknown house, before anything is saved
        var selection = gameStateStorage.Get().HouseSelection;
        selection.SelectedHouseId = house.Id.ToString();
        selection.IsTestCompleted = true;
        gameStateStorage.Save();
        var reward = house.Reward.Where(item => !contentService.IsOwned(item)).ToList();
        if (reward.Count > 0)
            contentService.ApplyContent(reward);
        HouseSelected?.Invoke(houseId);
    }
}

public static class HousesBindingUtility
{
    public static void BindHouses(Container container) => container.Bind<HouseSelectionService>();
}
