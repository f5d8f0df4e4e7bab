namespace Korrin.Units;

/// An object that works only while it is switched on.
public interface IActivatable
{
    void Activate();
    void Deactivate();
}
