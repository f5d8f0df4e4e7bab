namespace Korrin.Common.Metagame.Core;

/// A resource that its class alone tells from others.
public abstract class Resource<T>(int amount) : Resource(amount)
    where T : Resource<T>, new()
{
    public override bool IsMatch(IResource? other) => other?.GetType() == GetType();

    public override Resource Clone()
    {
        var copy = new T();
        copy.SetAmount(Amount);
        return copy;
    }

    public void Add(Resource<T> other) => SetAmount(Add(this, other).Amount);

    public void Subtract(Resource<T> other) => SetAmount(Subtract(this, other).Amount);

    public int Compare(Resource<T> other) => Compare(this, other);

    public bool Equals(Resource<T> other) => Compare(this, other) == 0;

    public override bool Equals(object? other) => other is Resource<T> resource && Equals(resource);

    public override int GetHashCode() => base.GetHashCode();

    public static bool operator >(Resource<T> a, Resource<T> b) => Compare(a, b) > 0;

    public static bool operator <(Resource<T> a, Resource<T> b) => Compare(a, b) < 0;

    public static bool operator >=(Resource<T> a, Resource<T> b) => Compare(a, b) >= 0;

    public static bool operator <=(Resource<T> a, Resource<T> b) => Compare(a, b) <= 0;

    public static bool operator ==(Resource<T>? a, Resource<T>? b) => a is null || b is null ? a is null && b is null : Compare(a, b) == 0;

    public static bool operator !=(Resource<T>? a, Resource<T>? b) => !(a == b);
}
