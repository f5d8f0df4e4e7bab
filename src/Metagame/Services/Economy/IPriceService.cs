/*
 * Checks and pays prices by handing the price model an inventory made around the current saved
 * game; neither method calls Save itself.
 */
namespace Korrin.Common.Metagame.Services;

/// Pays prices out of the saved game.
public interface IPriceService
{
    PayResponse TryPay(IPrice price);
    bool CanPayPrice(IPrice price);
}

public sealed class PriceService(IGameStateStorage gameStateStorage, IPriceModel priceModel) : IPriceService
{
    public PayResponse TryPay(IPrice price) => priceModel.TryPayPrice(new(gameStateStorage.Get().Inventory), price);

    public bool CanPayPrice(IPrice price) => priceModel.CanPayPrice(new(gameStateStorage.Get().Inventory), price);
}
