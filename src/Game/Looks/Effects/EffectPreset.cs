namespace Korrin.Visuals;

/// Which effect, and how it sits on a unit.
public sealed class EffectPreset : Asset
{
    /// The pool that the effect is taken from.
    public EffectId EffectId { get; set; } = new();

    /// Seconds; below 0 until the effect is ended by hand.
    public float Lifetime { get; set; } = 1;

    /// The effect runs at full speed while the game is slowed.
    public bool UseRealtime { get; set; }

    /// Particles rise from the unit's whole body.
    public bool UseUnitMesh { get; set; }

    /// Particles rise from one mesh of the skin.
    public bool UseCustomMesh { get; set; }
    public string CustomMeshName { get; set; } = "";

    /// The effect moves and turns with the bone.
    public bool AttachToBoneRotation { get; set; }

    /// The effect moves with the unit's body, whatever the bone does.
    public bool AttachToBoneTranslation { get; set; }
    public HumanBone Bone { get; set; }

    /// The name of a bone that is used instead of `Bone`. "Root" is the ground under the unit.
    public string NonHumanoidBone { get; set; } = "";

    public Vector3 Offset { get; set; }

    /// The offset turns with the bone.
    public bool IsRelativeOffset { get; set; }

    /// The effect is turned like the bone instead of the unit.
    public bool BoneRotation { get; set; }

    /// Degrees by which it is turned after that.
    public Vector3 Rotation { get; set; }
    public bool SetScale { get; set; }
    public Vector3 Scale { get; set; } = Vector3.One;

    /// Offset and rotation count from the parent.
    public bool UseLocalParameters { get; set; }

    public EffectPreset Copy() => (EffectPreset)MemberwiseClone();
}
