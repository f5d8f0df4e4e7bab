/*
 * Lets callers ask first, pay outright, or try and learn from the response what was missing.
 */
namespace Korrin.Common.Metagame.Entities;

/// Checks and pays prices.
public interface IPriceModel
{
    void PayPrice(Inventory inventory, IPrice price);
    bool CanPayPrice(Inventory inventory, IPrice price);
    PayResponse TryPayPrice(Inventory inventory, IPrice price);
}
