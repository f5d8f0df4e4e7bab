/*
 * Saves the selected house, null until one is set, and whether the test is completed.
 */
namespace Korrin.Common.Metagame.State.Houses;

public sealed class HouseSelectionState
{
    public string? SelectedHouseId;
    public bool IsTestCompleted;
}
