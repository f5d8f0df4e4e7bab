namespace Korrin.World;

public interface IPointOfInterestMediatorFactory
{
    /// Shows the point until it is disposed.
    IDisposable Create(IPointOfInterest pointOfInterest);
}
