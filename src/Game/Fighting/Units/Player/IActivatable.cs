namespace Korrin.Units;

/// Works only while it is switched on.
public interface IActivatable
{
    void Activate();
    void Deactivate();
}
