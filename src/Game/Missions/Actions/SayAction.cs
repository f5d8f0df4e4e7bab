using Korrin.Missions;

namespace Korrin.World.InteractableEnvironment;

/// Lets the owner of the interaction say lines over their head, one after the other. This also works during a fight, because nothing is
/// paused.
public sealed class SayAction : WorldStep
{
    public required IReadOnlyList<LocalizationId> Lines { get; init; }

    public override Task Invoke(CancellationToken cancellationToken) =>
        Service<IUiHintService>().SayAll(Owner ?? Player, Lines, cancellationToken);
}
