namespace DefaultUtils;

/// A test that is a value itself, so that searching makes no garbage.
public interface IRefPredicate<T>
{
    bool Invoke(ref T item);
}
