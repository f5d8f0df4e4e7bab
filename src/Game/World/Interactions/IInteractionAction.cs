namespace Korrin.World;

/// One step of an interaction.
public interface IInteractionAction
{
    void Initialize(Container container, IUnit unit);
    Task Invoke(CancellationToken cancellationToken);
}
