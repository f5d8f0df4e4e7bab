namespace Korrin.Missions;

/// Replaces one object that the timeline animates by another.
public abstract record AbstractCutsceneRebinder : ICutsceneRebinder
{
    /// <summary>
    /// Never reset, so OnPrepare runs once per instance, however often the cutscene is prepared.
    /// </summary>
    private bool _isPrepared;

    protected abstract object? KeyObject { get; }
    protected abstract object? TargetObject { get; }

    public void Prepare(Container container)
    {
        if (_isPrepared)
            return;
        _isPrepared = true;
        OnPrepare(container);
    }

    /// <summary>
    /// Changes only the first track whose target is KeyObject. A null TargetObject is written too,
    /// and leaves that track without a target.
    /// </summary>
    public void Rebind(TimelinePlayer director) => CutsceneRebindUtility.Rebind(director, KeyObject, TargetObject);

    /// <summary>
    /// Nothing is undone here: the track stays bound to the target from Rebind.
    /// </summary>
    public void Complete() { }

    protected abstract void OnPrepare(Container container);
}

/// Lets tracks move a bone of a unit instead of a stand-in.
public abstract record UnitBoneRebinder : AbstractCutsceneRebinder
{
    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();
    public required string TargetBone { get; init; }
    public required SceneObject SourceBone { get; init; }

    protected override object KeyObject => SourceBone;
    /// <summary>
    /// Looked up anew on each read, so it follows the provider's current unit; null without a unit.
    /// </summary>
    protected Transform? Bone => UnitProvider.Unit?.Animator.Bones.GetBone(TargetBone);

    protected override void OnPrepare(Container container) => UnitProvider.Prepare(container);
}

public sealed record UnitBoneAnimatorRebinder : UnitBoneRebinder
{
    /// <summary>
    /// The subclasses differ only in what they hand to the track: here the bone's Animator, below
    /// its scene object or its transform. It has to be the kind of target that the track drove on
    /// SourceBone.
    /// </summary>
    protected override object? TargetObject => Bone?.Find<Animator>();
}

public sealed record UnitBoneGameObjectRebinder : UnitBoneRebinder
{
    protected override object? TargetObject => Bone?.SceneObject;
}

public sealed record UnitBoneTransformRebinder : UnitBoneRebinder
{
    protected override object? TargetObject => Bone;
}

/// Puts an object of the cutscene into a unit's hand.
public sealed record GameObjectRebinder : ICutsceneRebinder
{
    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();
    public required SceneObject GameObject { get; init; }
    public HumanBone TargetBone { get; init; } = HumanBone.RightHand;

    /// The object's place relative to the bone.
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    public void Prepare(Container container) => UnitProvider.Prepare(container);

    /// <summary>
    /// Without a unit the object stays where the cutscene has it.
    /// </summary>
    public void Rebind(TimelinePlayer director)
    {
        if (UnitProvider.Unit is not { } unit)
            return;
        // Attached first, because the local position and rotation set next are relative to the
        // bone as parent.
        GameObject.Transform.AttachTo(unit.Animator.Bones.GetBone(TargetBone));
        GameObject.Transform.LocalPosition = Position;
        GameObject.Transform.LocalRotation = Rotation;
    }

    /// <summary>
    /// Destroys the object even if no unit was found to hold it, so it cannot be used again after
    /// the cutscene.
    /// </summary>
    public void Complete() => GameObject.Destroy();
}

/// Attaches a point of the cutscene to a bone of a unit.
public sealed record UnitBoneToPositionLinkRebinder : ICutsceneRebinder
{
    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();
    public required PositionLink Link { get; init; }
    public HumanBone TargetBone { get; init; } = HumanBone.RightHand;

    /// The bone's name, or a path of names, instead of a standard bone.
    public string? TargetBonePath { get; init; }

    public void Prepare(Container container) => UnitProvider.Prepare(container);

    public void Rebind(TimelinePlayer director)
    {
        if (UnitProvider.Unit is not { Animator.Bones: var bones })
            return;
        // A path takes precedence over TargetBone, which then has no effect.
        Link.Anchor = TargetBonePath is { } path ? bones.GetBone(path) : bones.GetBone(TargetBone);
    }

    public void Complete() { }
}

/// Lets a thread of the cutscene begin at a unit's hand.
public sealed record PositionLinkRebinder : ICutsceneRebinder
{
    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();
    public required PositionLink TargetPositionLink { get; init; }
    public HumanBone PositionLinkBone { get; init; } = HumanBone.RightHand;

    public void Prepare(Container container) => UnitProvider.Prepare(container);

    /// <summary>
    /// Sets only the anchor, which stays on the bone after Complete; without a unit the link keeps
    /// the anchor it had.
    /// </summary>
    public void Rebind(TimelinePlayer director)
    {
        if (UnitProvider.Unit is { } unit)
            TargetPositionLink.Anchor = unit.Animator.Bones.GetBone(PositionLinkBone);
    }

    public void Complete() { }
}
