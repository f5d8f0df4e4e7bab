namespace Korrin.World;

/// Looks at the ground around the hero before anybody wants to walk there.
public sealed class GroundAhead(IPlayerProvider playerProvider) : ITick
{
    public void Tick()
    {
        if (playerProvider.IsUnitExist)
            Navigation.BakeAhead(playerProvider.Unit!.Body.Position);
    }
}
