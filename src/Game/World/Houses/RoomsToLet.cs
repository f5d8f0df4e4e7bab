using Korrin.UI;

namespace Korrin.World;

/// A notice that is removed once the player has chosen a house.
public sealed class RoomsToLet : SceneComponent
{
    private IHouseSelectionService _houses = null!;
    private IPopupProvider _popupProvider = null!;

    public required SceneObject Notice { get; init; }

    public void Construct(IHouseSelectionService houses, IPopupProvider popupProvider)
    {
        _houses = houses;
        _popupProvider = popupProvider;
    }

    /// Starts the house test.
    public void Ask() => _popupProvider.Show<HouseTestScreenViewModel>(null, asSingle: true);

    protected override void OnCreated()
    {
        Notice.IsActive = !_houses.HasSelectedHouse;
        _houses.HouseSelected += TakeDown;
    }

    protected override void OnGone() => _houses.HouseSelected -= TakeDown;

    private void TakeDown(HouseId house) => Notice.IsActive = false;
}
