using R3;

namespace Korrin.Common.Metagame.Core;

/// Sums and comparisons work between resources of one kind only. An amount may fall below zero; at the ends of its range it stays.
public abstract class Resource(int amount) : IResource
{
    private ReactiveProperty<int> _amount = new(amount);

    /// The amount. Only readers of saves set it, because its subscribers are not notified. In play use `SetAmount`.
    public int Amount
    {
        get => _amount.Value;
        init => _amount = new(value);
    }

    public void SetAmount(int value) => _amount.Value = value;

    public IDisposable Subscribe(IObserver<int> observer) => _amount.Subscribe(observer.ToObserver());

    public IDisposable Subscribe(Action<int> onAmount) => _amount.Subscribe(onAmount);

    public abstract bool IsMatch(IResource? other);
    public abstract Resource Clone();

    IResource ICloneable<IResource>.Clone() => Clone();

    public override int GetHashCode() => Amount.GetHashCode();

    public static Resource Create(IResource resourcePrototype, int amount)
    {
        AssertUtils.NotNull(resourcePrototype, nameof(resourcePrototype));
        var resource = (Resource)resourcePrototype.Clone();
        resource.SetAmount(amount);
        return resource;
    }

    public static Resource Add(IResource a, IResource b)
    {
        if (!AreMatch(a, b))
            throw new ArgumentException("Only matchable resources can be added.");
        return Create(a, Held((long)a.Amount + b.Amount));
    }

    public static Resource Subtract(IResource a, IResource b)
    {
        if (!AreMatch(a, b))
            throw new ArgumentException(
                $"Only matchable resources can be subtracted.The resource a type {a.GetType().Name} and the resource b type "
                    + $"{b.GetType().Name}."
            );
        return Create(a, Held((long)a.Amount - b.Amount));
    }

    /// -1 if the first is less, 1 if it is more, else 0.
    public static int Compare(IResource a, IResource b)
    {
        if (!AreMatch(a, b))
            throw new ArgumentException("Only matchable resources can be compared.");
        return Math.Sign(a.Amount.CompareTo(b.Amount));
    }

    private static bool AreMatch(IResource a, IResource b)
    {
        AssertUtils.NotNull(a, nameof(a));
        AssertUtils.NotNull(b, nameof(b));
        return a.IsMatch(b);
    }

    private static int Held(long amount) => (int)Math.Clamp(amount, int.MinValue, int.MaxValue);
}
