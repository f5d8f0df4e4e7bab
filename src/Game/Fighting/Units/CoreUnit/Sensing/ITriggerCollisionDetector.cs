namespace Korrin.Units.CoreUnit;

/// A sphere that tells what comes and goes.
public interface ITriggerCollisionDetector
{
    event Action<SceneObject>? OnContactEnter;
    event Action<SceneObject>? OnContactExit;
    bool IsActive { get; set; }
    ITriggerCollisionDetector SetRadius(float radius);
    ITriggerCollisionDetector SetLayer(Layer layer);
}
