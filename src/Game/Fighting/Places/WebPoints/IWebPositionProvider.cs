namespace Korrin.World;

/// Finds the points that a hero can zip to or swing from.
public interface IWebPositionProvider
{
    bool HasZipPoint { get; }
    bool IsEnemyZipPoint { get; }

    /// Where a zip would lead now. The point moves with the followed transform, if there is one.
    (Vector3 Point, Transform? Followed, WebHandle? Handle) CurrentZipPoint { get; }
    void SearchPointForZipping(IUnitBody player);
    void ClearCurrentZipPoint();
    void OnStickInputChange(Vector2 direction);

    /// The anchor of the next swing; null when nothing solid is in reach.
    WebSwingPoint? GetPointForSwinging(IUnitBody player, WebSwingHand preferredHand);
    void SetConfigurationForUnit(IUnit unit);
}
