namespace Korrin.Units.CoreUnit;

/// A spherical trigger with events for entering and leaving.
public interface ITriggerCollisionDetector
{
    event Action<SceneObject>? OnContactEnter;
    event Action<SceneObject>? OnContactExit;
    bool IsActive { get; set; }
    ITriggerCollisionDetector SetRadius(float radius);
    ITriggerCollisionDetector SetLayer(Layer layer);
}
