namespace Art.Cast;

/// The places of a build's joints at rest: standing, arms 42° below the horizon, palms down, facing +z. Every bone rests without rotation,
/// so a pose is just one rotation per bone.
public sealed class Joints
{
    private const float ArmDrop = 42;

    public const float UpperArmLength = 0.295f;
    public const float LowerArmLength = 0.262f;

    /// The direction along the resting right arm, towards the fingers; and the direction perpendicular to it, out of the back of the hand.
    public static Vector3 ArmDirection { get; } = new(MathF.Cos(ArmDrop * MathF.PI / 180), -MathF.Sin(ArmDrop * MathF.PI / 180), 0);

    public static Vector3 BackOfHand { get; } = new(-ArmDirection.Y, ArmDirection.X, 0);

    public static readonly Joints Standard = new(Build.Standard);

    private readonly Vector3[] _places = new Vector3[Bones.Count];

    public Joints(Build build)
    {
        Build = build;
        var legs = build.Legs;
        var torsoBase = 0.955f * legs;
        var unscaledHeight = torsoBase + (1.645f - 0.955f) + 0.235f * build.Head;
        Scale = build.Height / unscaledHeight;
        LegScale = Scale * legs;
        TorsoBase = torsoBase * Scale;

        Set(Bone.Hips, 0, 1.00f, -0.005f);
        Set(Bone.Spine, 0, 1.09f, -0.012f);
        Set(Bone.Chest, 0, 1.20f, -0.018f);
        Set(Bone.UpperChest, 0, 1.34f, -0.022f);
        Set(Bone.Neck, 0, 1.555f, -0.026f);
        Set(Bone.Head, 0, 1.655f, -0.006f);

        PlaceArm();
        PlaceLeg();
        Mirror();
    }

    /// The joints of another kind of body. Bones that it lacks are placed at its hips.
    internal Joints(IEnumerable<(Bone Bone, Vector3 At)> places)
    {
        Build = Build.Standard;
        Scale = 1;
        LegScale = 1;
        foreach (var (bone, at) in places)
        {
            _places[(int)bone] = at;
            if (bone >= Bone.RightShoulder)
                _places[(int)bone + 1] = at * new Vector3(-1, 1, 1);
        }
        for (var bone = 1; bone < _places.Length; bone++)
            if (_places[bone] == default)
                _places[bone] = _places[0];
    }

    public Build Build { get; }

    /// Metres of this build for each metre of the standard one.
    public float Scale { get; }

    public float LegScale { get; }

    public float TorsoBase { get; }

    public Vector3 this[Bone bone] => _places[(int)bone];

    public float Length(Bone from, Bone to) => Vector3.Distance(this[from], this[to]);

    /// Converts a height on the standard torso to this build.
    public float TorsoHeight(float standard) => TorsoBase + (standard - 0.955f) * Scale;

    /// Converts a place near a bone of the standard body to this build.
    public Vector3 Fit(Vector3 standard, Bone bone) => this[bone] + (standard - Standard[bone]) * Size(bone);

    public Vector3 Fit(Vector3 standard, SkinWeights weights) =>
        Fit(standard, weights.A) * weights.ShareA
        + Fit(standard, weights.B) * weights.ShareB
        + Fit(standard, weights.C) * weights.ShareC
        + Fit(standard, weights.D) * weights.ShareD;

    private Vector3 Size(Bone bone) =>
        Scale
        * bone switch
        {
            Bone.Hips => new Vector3(Build.Hips, 1, Build.Hips),
            Bone.Spine => new Vector3(Build.Waist, 1, Build.Waist),
            Bone.Chest or Bone.UpperChest => new Vector3(Build.Shoulders, 1, Build.Ribs),
            Bone.Neck => new Vector3(Build.Neck, 1, Build.Neck),
            Bone.Head => new Vector3(Build.Head),
            >= Bone.RightHand and <= Bone.LeftLittle2 => new Vector3(Build.Hands),
            >= Bone.RightShoulder and <= Bone.LeftLowerArm => new Vector3(Build.ArmGirth),
            >= Bone.RightUpperLeg and <= Bone.LeftLowerLeg => new Vector3(Build.LegGirth, Build.Legs, Build.LegGirth),
            Bone.RightFoot or Bone.LeftFoot or Bone.RightToes or Bone.LeftToes => new Vector3(Build.Feet),
            _ => Vector3.One,
        };

    private void Set(Bone bone, float x, float y, float z) => _places[(int)bone] = new Vector3(x * Scale, TorsoHeight(y), z * Scale);

    private void PlaceArm()
    {
        var arms = Scale * Build.Arms;
        var hand = Scale * Build.Hands;
        Set(Bone.RightShoulder, 0.035f, 1.50f, 0.0f);
        Set(Bone.RightUpperArm, 0.190f * Build.Shoulders, 1.488f, -0.018f);

        var elbow = this[Bone.RightUpperArm] + ArmDirection * UpperArmLength * arms;
        var wrist = elbow + ArmDirection * LowerArmLength * arms + new Vector3(0, 0, 0.014f * arms);
        _places[(int)Bone.RightLowerArm] = elbow;
        _places[(int)Bone.RightHand] = wrist;

        Finger(Bone.RightIndex1, 0.030f, 0.094f, 0.044f);
        Finger(Bone.RightMiddle1, 0.0095f, 0.098f, 0.048f);
        Finger(Bone.RightRing1, -0.0105f, 0.093f, 0.044f);
        Finger(Bone.RightLittle1, -0.029f, 0.083f, 0.034f);

        _places[(int)Bone.RightThumb1] = HandPoint(0.026f, 0.030f, -0.008f);
        _places[(int)Bone.RightThumb2] = HandPoint(0.062f, 0.058f, -0.020f);

        _places[(int)Bone.RightArmpit] = this[Bone.RightUpperArm];
        _places[(int)Bone.RightElbow] = elbow;
        _places[(int)Bone.RightWrist] = wrist;

        void Finger(Bone first, float across, float knuckle, float length)
        {
            _places[(int)first] = HandPoint(knuckle, across, 0.002f);
            _places[(int)first + 2] = HandPoint(knuckle + length, across * 1.06f, 0.001f);
        }

        Vector3 HandPoint(float along, float across, float up) =>
            wrist + (ArmDirection * along + new Vector3(0, 0, across) + BackOfHand * up) * hand;
    }

    private void PlaceLeg()
    {
        var hip = new Vector3(0.092f * Scale * (0.5f + 0.5f * Build.Hips), TorsoBase, -0.004f * Scale);
        _places[(int)Bone.RightUpperLeg] = _places[(int)Bone.RightGroin] = hip;
        _places[(int)Bone.RightLowerLeg] = _places[(int)Bone.RightKnee] = new Vector3(
            hip.X + 0.018f * Scale,
            0.515f * LegScale,
            0.008f * Scale
        );
        _places[(int)Bone.RightFoot] = new Vector3(hip.X + 0.032f * Scale, 0.085f * LegScale, -0.022f * Scale);
        _places[(int)Bone.RightToes] = new Vector3(hip.X + 0.045f * Scale, 0.022f * LegScale, 0.118f * Scale * Build.Feet);
    }

    private void Mirror()
    {
        for (var bone = Bone.RightShoulder; bone <= Bone.LeftKnee; bone += 2)
            _places[(int)bone + 1] = _places[(int)bone] * new Vector3(-1, 1, 1);
    }
}
