/*
 * Passes on the contacts of a spherical trigger as events that carry the other scene object.
 * Initialize adds the kinematic body and the collider and connects both events; the setters return
 * the detector, so that calls can be chained.
 */
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit;

public sealed class TriggerCollisionDetector : SceneComponent, ITriggerCollisionDetector
{
    private const float UsualRadius = 0.5f;

    private Collider? _sphereCollider;

    public event Action<SceneObject>? OnContactEnter;
    public event Action<SceneObject>? OnContactExit;

    [JsonIgnore]
    public bool IsActive
    {
        get => SceneObject.IsActiveInScene;
        set => SceneObject.IsActive = value;
    }

    /// Adds the trigger to its object. Call it once.
    public void Initialize()
    {
        Add(new RigidBody { IsKinematic = true });
        _sphereCollider = Add(new Collider { Shape = Shape.Sphere(UsualRadius), IsTrigger = true });
        _sphereCollider.Entered += other => OnContactEnter?.Invoke(other.SceneObject);
        _sphereCollider.Exited += other => OnContactExit?.Invoke(other.SceneObject);
    }

    public ITriggerCollisionDetector SetRadius(float radius)
    {
        // There is no collider before Initialize: a radius set then is dropped, and the trigger
        // starts with UsualRadius.
        if (_sphereCollider is not null)
            _sphereCollider.Shape = Shape.Sphere(radius);
        return this;
    }

    public ITriggerCollisionDetector SetLayer(Layer layer)
    {
        SceneObject.Layer = layer;
        return this;
    }
}
