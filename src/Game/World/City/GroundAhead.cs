namespace Korrin.World;

/// Prepares the navigation data around the hero before they are needed.
public sealed class GroundAhead(IPlayerProvider playerProvider) : ITick
{
    public void Tick()
    {
        if (playerProvider.IsUnitExist)
            Navigation.BakeAhead(playerProvider.Unit!.Body.Position);
    }
}
