using Korrin.Missions;

namespace Korrin.World.InteractableEnvironment;

/// Lets whoever the interaction belongs to say lines over their head, one after the other. In a fight too: nothing stands still for it.
public sealed class SayAction : WorldStep
{
    public required IReadOnlyList<LocalizationId> Lines { get; init; }

    public override Task Invoke(CancellationToken cancellationToken) =>
        Service<IUiHintService>().SayAll(Owner ?? Player, Lines, cancellationToken);
}
