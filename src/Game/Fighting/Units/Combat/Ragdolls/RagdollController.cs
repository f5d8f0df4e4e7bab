/*
 * Builds colliders, rigid bodies and limb joints on the bones from a snapshot, and switches them
 * between following the animator and falling freely. EnableRagdoll builds them if needed and frees
 * them; DisableRagdoll holds them still and restores the stored pose. Hang ties a body to a point
 * by a spring on a separate helper object, and ReleaseHang removes it. Ragdoll processors move
 * that helper through HangJoint. The list of parts keeps what each bone needs to return to its
 * former state.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Turns a skin into a ragdoll, and hangs it in the air. The rigid bodies are created when first needed.
public sealed class RagdollController : SceneComponent
{
    private const float HangSlack = 0.2f;
    private const float HungDamping = 10;
    private const float HungSpinDamping = 5;

    /// The layer of the rigid bodies. It does not collide with units.
    private static readonly Layer PartLayer = UnitUtils.WeaponLayer;

    private readonly List<RigidBody> _bodies = [];
    /// <summary>
    /// The bodies that GetRandomBody prefers. They are also in the list of all bodies.
    /// </summary>
    private readonly List<RigidBody> _handles = [];
    /// <summary>
    /// Layer and local place are read when the part is built, not at each fall. If the bodies are
    /// kept between falls, each fall ends in that same pose.
    /// </summary>
    private readonly List<(Transform Bone, Layer Layer, Place AtRest)> _parts = [];
    /// <summary>
    /// The target's own damping while it hangs. There is room for one hang only, so release it
    /// before hanging again.
    /// </summary>
    private (float Damping, float Spin) _damping;
    private IGameFeaturesConfiguration? _configuration;

    public required RagdollSnapshot Snapshot { get; init; }
    public float Spring { get; init; } = 3000;
    public float Damper { get; init; } = 5;

    /// Whether the skin is limp from the beginning.
    public bool StartRagdoll { get; init; }

    /// Whether the rigid bodies are removed when the skin is no longer limp.
    public bool ClearRagdollOnDisable { get; init; }

    /// The joint on which the ragdoll hangs; null while it hangs on nothing.
    public SpringJoint? HangJoint { get; private set; }
    /// <summary>
    /// The body of the first part in the snapshot, or null before the build.
    /// </summary>
    public RigidBody? ParentBody => _bodies.FirstOrDefault();
    public bool IsRagdollBuilt => _bodies.Count > 0;
    public bool IsFalling { get; private set; }

    private Animator? Animator => field ??= Find<Animator>();
    private IUnitBoneProvider Bones => field ??= Get<IUnitBoneProvider>();

    public void Construct(IGameFeaturesConfiguration? configuration = null) => _configuration = configuration;

    /// Creates the rigid bodies, unless ragdolls are switched off.
    public void EnsureRuntimeRagdollBuilt()
    {
        // A missing configuration counts as switched on.
        if (IsRagdollBuilt || _configuration is { IsOnDemandRagdollEnabled: false })
            return;
        var built = new Dictionary<HumanBone, RigidBody>();
        // The order of the parts matters: a part looks up its holder among those already built, so
        // a holder listed later makes the lookup throw.
        foreach (var part in Snapshot.Parts)
            _bodies.Add(built[part.Bone] = Build(part, built));
        foreach (var part in Snapshot.Parts)
            if (part.IsHandle)
                _handles.Add(built[part.Bone]);
    }

    public void EnableRagdoll()
    {
        EnsureRuntimeRagdollBuilt();
        // Nothing was built, so the animator stays on and IsFalling stays false.
        if (!IsRagdollBuilt)
            return;
        IsFalling = true;
        // Switched off before the bodies are freed, so that the animator and physics do not both
        // move the bones.
        Animator?.IsOn = false;
        SetFree(true);
    }

    public void DisableRagdoll()
    {
        IsFalling = false;
        Animator?.IsOn = true;
        // The bodies must be held still before the pose is restored, or physics would go on moving
        // the bones. Clearing comes last, because it empties the list that holds the pose.
        SetFree(false);
        // The animator poses only visible bodies, so the pose from before the fall is restored here.
        foreach (var (bone, _, place) in _parts)
            if (bone.IsAlive)
                bone.LocalPlace = place;
        if (ClearRagdollOnDisable)
            Clear();
    }

    /// <summary>
    /// Builds the ragdoll if needed but does not free it. Returns null only when there are no
    /// bodies at all.
    /// </summary>
    public RigidBody? GetRandomBody()
    {
        EnsureRuntimeRagdollBuilt();
        var choice = _handles.Count > 0 ? _handles : _bodies;
        return choice.Count == 0 ? null : choice[RandomServiceProvider.GetDefault().Range(0, choice.Count)];
    }

    public SpringJoint Hang(RigidBody? targetBody, Vector3 hangPoint)
    {
        var helper = new SceneObject("Hang Helper");
        helper.Transform.Position = hangPoint;
        // Kinematic, so the helper stays where it is put and the ragdoll's weight does not pull it
        // down.
        helper.Add(new RigidBody { IsKinematic = true });
        // A null target still creates the helper and the joint, but there is no damping to store.
        if (targetBody is not null)
        {
            _damping = (targetBody.Damping, targetBody.SpinDamping);
            targetBody.Damping = HungDamping;
            targetBody.SpinDamping = HungSpinDamping;
        }
        // The joint sits on the helper, so moving its Transform moves the point from which the
        // ragdoll hangs.
        return HangJoint = helper.Add(
            new SpringJoint
            {
                Spring = Spring,
                Damper = Damper,
                Slack = new(0, HangSlack),
                To = targetBody,
                OtherAnchor = Vector3.Zero,
            }
        );
    }

    public void ReleaseHang(SpringJoint? joint)
    {
        // Also covers null, which OnGone passes when nothing hangs.
        if (!joint.IsAlive)
            return;
        if (joint.To is { } body)
            (body.Damping, body.SpinDamping) = _damping;
        joint.SceneObject.Destroy();
        // Only the current joint is forgotten. Once it is null, CanProcessRagdoll returns false
        // and a running ragdoll behaviour ends.
        if (joint == HangJoint)
            HangJoint = null;
    }

    protected override void OnStarted()
    {
        if (StartRagdoll)
            EnableRagdoll();
    }

    /// <summary>
    /// The helper is a scene object of its own and would otherwise outlive this component.
    /// </summary>
    protected override void OnGone() => ReleaseHang(HangJoint);

    private void Clear()
    {
        foreach (var (bone, _, _) in _parts)
        {
            if (!bone.IsAlive)
                continue;
            // The limb joint goes before the body it depends on. The first part of a chain has
            // none, hence the search that may find nothing.
            bone.Find<LimbJoint>()?.Detach();
            bone.Get<RigidBody>().Detach();
            bone.Get<Collider>().Detach();
        }
        _parts.Clear();
        _bodies.Clear();
        _handles.Clear();
    }

    private RigidBody Build(RagdollPart part, Dictionary<HumanBone, RigidBody> built)
    {
        var bone = Bones.GetBone(part.Bone);
        var end = Bones.GetBone(part.End);
        _parts.Add((bone, bone.SceneObject.Layer, bone.LocalPlace));
        // The vector to the end bone in this bone's own space, which gives the collider its
        // length, centre and direction.
        var reach = bone.ToLocal(end.Position);
        var length = reach.Length();
        bone.Add(
            new Collider
            {
                Shape = length > part.Radius ? Shape.Capsule(part.Radius, length + part.Radius) : Shape.Sphere(part.Radius),
                Center = reach / 2,
                Rotation = length > part.Radius ? Quaternion.Between(Vector3.Up, reach) : Quaternion.Identity,
                IsOn = false,
            }
        );
        // Created switched off and kinematic, so building alone does not disturb the animated
        // pose. SetFree turns it on.
        var body = bone.Add(
            new RigidBody
            {
                Mass = part.Mass,
                IsKinematic = true,
                HasGravity = false,
                DetectsCollisions = false,
                IsOn = false,
            }
        );
        // A part without a holder is the root of a chain and gets no joint.
        if (part.On is not { } holder)
            return body;
        var along = reach.HasLength ? reach.Normalized : Vector3.Up;
        // The second vector must not be parallel to the bone, or the cross product would have no
        // length. A bone along X, (1, 0, 0), is therefore crossed with Up, which gives (0, 0, 1).
        var across = Vector3.Cross(along, MathF.Abs(along.X) < 0.9f ? Vector3.Right : Vector3.Up).Normalized;
        bone.Add(
            new LimbJoint
            {
                To = built[holder],
                Axis = along,
                SwingAxis = across,
                Twist = new(-part.Twist, part.Twist),
                Swing = part.Swing,
                SideSwing = part.Swing,
                IsOn = false,
            }
        );
        return body;
    }

    /// <summary>
    /// Switches every living part between free fall and following the bones. Going back gives each
    /// bone its own former layer.
    /// </summary>
    private void SetFree(bool isFree)
    {
        foreach (var (bone, layer, _) in _parts)
        {
            if (!bone.IsAlive)
                continue;
            bone.SceneObject.Layer = isFree ? PartLayer : layer;
            bone.Get<Collider>().IsOn = isFree;
            var body = bone.Get<RigidBody>();
            body.IsKinematic = !isFree;
            body.HasGravity = isFree;
            body.DetectsCollisions = isFree;
            // Clears speed left over from before, so a new fall starts from rest.
            body.Velocity = Vector3.Zero;
            body.IsOn = isFree;
            bone.Find<LimbJoint>()?.IsOn = isFree;
        }
    }
}
