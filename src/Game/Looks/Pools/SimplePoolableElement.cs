namespace Korrin.Visuals;

/// Stays until its user gives it back.
public class SimplePoolableElement : PoolableElement
{
    public void ReturnToPool() => ReturnElement();
}
