namespace Korrin.Visuals;

/// Which effect, and how it sits on a unit.
public sealed class EffectPreset : Asset
{
    /// The pool that it is taken from.
    public EffectId EffectId { get; set; } = new();

    /// Seconds; below 0 until somebody ends it.
    public float Lifetime { get; set; } = 1;

    /// Goes on while the game is slowed.
    public bool UseRealtime { get; set; }

    /// Its particles rise from the unit's whole body.
    public bool UseUnitMesh { get; set; }

    /// The same from one mesh of the skin.
    public bool UseCustomMesh { get; set; }
    public string CustomMeshName { get; set; } = "";

    /// Goes with the bone in all it does.
    public bool AttachToBoneRotation { get; set; }

    /// Goes with the unit alone.
    public bool AttachToBoneTranslation { get; set; }
    public HumanBone Bone { get; set; }

    /// Instead of the bone, by name. "Root" is the ground under the unit.
    public string NonHumanoidBone { get; set; } = "";

    public Vector3 Offset { get; set; }

    /// The offset turns with the bone.
    public bool IsRelativeOffset { get; set; }

    /// Turned like the bone instead of the unit.
    public bool BoneRotation { get; set; }

    /// Then by so many degrees.
    public Vector3 Rotation { get; set; }
    public bool SetScale { get; set; }
    public Vector3 Scale { get; set; } = Vector3.One;

    /// Offset and rotation are those below the parent.
    public bool UseLocalParameters { get; set; }

    public EffectPreset Copy() => (EffectPreset)MemberwiseClone();
}
