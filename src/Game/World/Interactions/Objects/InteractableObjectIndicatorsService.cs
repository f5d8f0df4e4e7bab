/*
 * Manages the bubbles over interactables and reuses them through a pool. Spawning takes a living
 * bubble from the pool or instantiates one, attaches it to the anchor and records it under its
 * owner. Destroying only removes that record, then hides and detaches the bubble for the next
 * owner. Bubbles can perish together with the object they hang on, so each use of a recorded or
 * pooled one first checks that it is alive.
 */
namespace Korrin.World;

/// The look of the bubbles.
public interface IInteractableObjectsConfiguration
{
    Vector3 BubbleIndicatorOffset { get; }
    float BubbleShowDistance { get; }
    Sprite BubbleIcon { get; }
    Sprite ThingIcon { get; }
    BubbleWorldSpaceIndicator BubbleIndicator { get; }
}

public sealed class InteractableObjectsConfiguration : Asset, IInteractableObjectsConfiguration
{
    /// The bubble's offset from the indicator's anchor.
    public Vector3 BubbleIndicatorOffset { get; init; }

    /// Metres.
    public float BubbleShowDistance { get; init; } = 20;

    /// The bubble's icon over characters.
    public required Sprite BubbleIcon { get; init; }

    /// The bubble's icon over things, which are used and not talked to.
    public required Sprite ThingIcon { get; init; }
    public required SceneObject BubbleWorldSpaceIndicatorPrefab { get; init; }

    public BubbleWorldSpaceIndicator BubbleIndicator => BubbleWorldSpaceIndicatorPrefab.Get<BubbleWorldSpaceIndicator>();
}

/// An object with a place for marks above it.
public interface IIndicated
{
    Transform IndicatorAnchor { get; }
    /// <summary>
    /// Implementers that don't declare this get the icon for characters.
    /// </summary>
    bool IsThing => false;
}

public interface IInteractableObjectIndicatorsService
{
    void SpawnBubbleIndicator(IIndicated interactableObject);
    void DestroyBubbleIndicator(IIndicated interactableObject);
    void SetActiveBubbleIndicator(IIndicated interactableObject, bool isInteractable);
    void DestroyAll();
}

/// Shows bubbles over characters and things that can be used.
public sealed class InteractableObjectIndicatorsService(
    IInteractableObjectsConfiguration configuration,
    IGameObjectFactory gameObjectFactory
) : IInteractableObjectIndicatorsService
{
    private readonly Dictionary<IIndicated, BubbleWorldSpaceIndicator> _bubbles = [];
    private readonly Stack<BubbleWorldSpaceIndicator> _pool = [];

    public void SpawnBubbleIndicator(IIndicated interactableObject)
    {
        // A record whose bubble has perished doesn't count; the assignment at the end replaces it.
        if (_bubbles.TryGetValue(interactableObject, out var known) && known.IsAlive)
            return;
        var bubble = GetBubble();
        bubble.Transform.AttachTo(interactableObject.IndicatorAnchor);
        bubble.SetIcon(interactableObject.IsThing ? configuration.ThingIcon : configuration.BubbleIcon);
        // Moves only the bubble's visible parts. Its root stays at the anchor, from which the
        // player's distance is measured: with a show distance of 20, a player at 19.9 sees it and
        // one at exactly 20 does not.
        bubble.SetLocalPosition(configuration.BubbleIndicatorOffset);
        bubble.SetShowDistance(configuration.BubbleShowDistance);
        bubble.SceneObject.IsActive = true;
        _bubbles[interactableObject] = bubble;
    }

    public void DestroyBubbleIndicator(IIndicated interactableObject)
    {
        if (_bubbles.Remove(interactableObject, out var bubble))
            PutBack(bubble);
    }

    public void SetActiveBubbleIndicator(IIndicated interactableObject, bool isInteractable)
    {
        // Switches the bubble's root, while the bubble itself switches its visible parts by
        // distance and player state. Both must be active for it to be seen.
        if (_bubbles.TryGetValue(interactableObject, out var bubble) && bubble.IsAlive)
            bubble.SceneObject.IsActive = isInteractable;
    }

    public void DestroyAll()
    {
        // PutBack leaves the dictionary alone, so it can be called while enumerating; the records
        // are cleared afterwards.
        foreach (var bubble in _bubbles.Values)
            PutBack(bubble);
        _bubbles.Clear();
    }

    /// Returns an unused bubble. Some in the pool may have been destroyed with their parent.
    private BubbleWorldSpaceIndicator GetBubble()
    {
        // Perished bubbles are dropped on the way: with two of them above a living one, the third
        // pop returns it.
        while (_pool.TryPop(out var free))
            if (free.IsAlive)
                return free;
        return gameObjectFactory.Instantiate(configuration.BubbleIndicator);
    }

    private void PutBack(BubbleWorldSpaceIndicator bubble)
    {
        if (!bubble.IsAlive)
            return;
        bubble.SceneObject.IsActive = false;
        // Detached so that the bubble does not perish with its former owner.
        bubble.Transform.AttachTo(null);
        bubble.SceneObject.KeepAcrossScenes();
        _pool.Push(bubble);
    }
}
