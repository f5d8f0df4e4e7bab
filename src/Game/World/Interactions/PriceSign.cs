using Art.Cast;

namespace Korrin.World;

/// A thing that shows the price of its interaction, in front and behind.
public sealed class PriceSign : SceneComponent
{
    private static readonly Paint Ink = "#2B2230";

    public required Prop Costume { get; init; }

    /// Metres.
    public float Height { get; init; } = 0.3f;

    /// The middle of the number in front. The one behind is at the mirrored place.
    public Vector3 Number { get; init; }

    protected override void OnCreated()
    {
        var text = $"{PriceOf(Get<ObjectInteractionBuilder>())}";
        var front = new Inscription(Ink, text) { Height = Height, At = Number };
        var behind = front with { At = new(-Number.X, Number.Y, -Number.Z), IsTurned = true };
        Add(
            new Figure
            {
                Costume = new Prop { Forms = [.. Costume.Forms, front, behind] },
                IsFitted = true,
            }
        );
    }

    private static int? PriceOf(ObjectInteractionBuilder offer) =>
        offer.InteractionCondition
            is DistanceInteractableConditionConfig { InteractableMethodConfig: PaidInteractableTriggerMethodConfig paid }
            ? (paid.Price as ResourcePrice)?.FindResource<Cash>()?.Amount
            : null;
}
