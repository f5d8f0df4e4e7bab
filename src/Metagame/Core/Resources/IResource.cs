namespace Korrin.Common.Metagame.Core;

/// An amount of something countable. A new subscriber gets the present amount at once, then each change.
public interface IResource : IMatchable<IResource>, ICloneable<IResource>, IObservable<int>
{
    int Amount { get; }
    IDisposable Subscribe(Action<int> onAmount);
}
