namespace Korrin.World;

/// What an interaction can take from the player for a while.
public enum Takeable
{
    Attributes,
    Buttons,
    Camera,
    Enemies,
    Freedom,
    Light,
    View,
    Weapon,
    Windows,
}

/// A step that takes something from the player, or a later one that returns it.
public interface ITakes
{
    Takeable What { get; }

    /// Whether it returns what earlier steps have taken.
    bool Returns => false;

    /// Gives back what this step has taken, for an interaction that ends before the returning step.
    void Revert() { }
}

/// What the steps of an interaction have taken so far. When the interaction ends, in whatever way, the rest is given back.
public sealed class Taken : IDisposable
{
    private readonly List<ITakes> _open = [];

    /// Has to be called before each step.
    public void Note(object step)
    {
        if (step is not ITakes one)
            return;
        if (one.Returns)
            _open.RemoveAll(taken => taken.What == one.What);
        else
            _open.Add(one);
    }

    public void Dispose()
    {
        for (; _open.Count > 0; _open.RemoveAt(_open.Count - 1))
            _open[^1].Revert();
    }
}
