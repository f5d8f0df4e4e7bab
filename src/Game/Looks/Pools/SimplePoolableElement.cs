namespace Korrin.Visuals;

/// Stays until its user returns it.
public class SimplePoolableElement : PoolableElement
{
    public void ReturnToPool() => ReturnElement();
}
