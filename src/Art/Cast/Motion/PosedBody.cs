namespace Art.Cast;

/// The places of all bones in a posture, relative to the figure's feet.
public sealed class PosedBody(Joints joints)
{
    /// The share of the hand's roll that the lower forearm follows, as its two real bones do.
    private const float Roll = 0.85f;

    private readonly Vector3[] _places = new Vector3[Bones.Count];
    private readonly Quaternion[] _turns = new Quaternion[Bones.Count];

    public Vector3 Joint(Bone bone) => _places[(int)bone];

    public Quaternion TurnOf(Bone bone) => _turns[(int)bone];

    /// Works out the places of all bones except the helpers, which have no children.
    public void Apply(Posture posture) => Apply(posture, Bone.Spine, Bones.FirstHelper);

    /// Works out the places of the bones from the hips down to the feet.
    public void ApplyLegs(Posture posture) => Apply(posture, Bone.RightUpperLeg, Bone.RightToes);

    private void Apply(Posture posture, Bone first, Bone end)
    {
        _places[0] = posture.Hips;
        _turns[0] = posture.Turns[0];
        for (var bone = first; bone < end; bone++)
            Follow(bone, posture.Turns[(int)bone]);
    }

    public void Follow(Bone bone, Quaternion turn)
    {
        var parent = bone.Parent();
        _places[(int)bone] = Joint(parent) + Vector3.Transform(joints[bone] - joints[parent], TurnOf(parent));
        _turns[(int)bone] = Quaternion.Normalize(TurnOf(parent) * turn);
    }

    /// The part of the hand's rotation that the wrist's helper bone follows.
    public static Quaternion RollOf(Quaternion hand, Side side)
    {
        var axis = Joints.ArmDirection.On(side);
        var along = Vector3.Dot(new Vector3(hand.X, hand.Y, hand.Z), axis);
        var roll = Quaternion.Normalize(new Quaternion(axis * along, hand.W));
        return Quaternion.Slerp(Quaternion.Identity, roll, Roll);
    }
}
