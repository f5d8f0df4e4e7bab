/*
 * Moves bones by sine waves around their rest pose. Fit looks up the named bones once for a given
 * skeleton, and the Fitted it returns writes turns and positions into a Pose for any time asked.
 * Nothing is carried over from one Write to the next.
 */
namespace Art.Cast;

/// A clip of swinging bones: trotting, flying, shaking. A clip that doesn't loop begins and ends with the rest pose.
public sealed class WaveClip : IMotion
{
    public float Length { get; init; } = 1;
    public bool Loops { get; init; }
    public IReadOnlyDictionary<string, Wave> Bones { get; init; } = new Dictionary<string, Wave>();

    public ISkeletonMotion Fit(Skeleton skeleton) => new Fitted(this, skeleton);

    private sealed class Fitted : ISkeletonMotion
    {
        private readonly WaveClip _clip;
        private readonly (int Bone, Wave Wave, float Phase, bool IsLeft, Vector3 At)[] _bones;

        public Fitted(WaveClip clip, Skeleton skeleton)
        {
            _clip = clip;
            // An exact bone name wins and is never mirrored. Otherwise the name must exist with
            // both Right and Left in front, or Find throws.
            _bones =
            [
                .. clip.Bones.SelectMany(entry =>
                    skeleton.Find(entry.Key) is >= 0 and var only
                        ? [Describe(only, entry.Value, isLeft: false)]
                        : new[]
                        {
                            Describe(Find($"Right{entry.Key}"), entry.Value, isLeft: false),
                            Describe(Find($"Left{entry.Key}"), entry.Value, isLeft: true),
                        }
                ),
            ];

            (int, Wave, float, bool, Vector3) Describe(int bone, Wave wave, bool isLeft) =>
                (bone, wave, wave.Phase + (isLeft && wave.TakesTurns ? 0.5f : 0), isLeft, skeleton.Bones[bone].Rest.Position);

            int Find(string name) =>
                skeleton.Find(name) is >= 0 and var bone ? bone : throw new KeyNotFoundException($"There is no bone '{name}'.");
        }

        public void Write(Pose pose, float time)
        {
            var share = time / _clip.Length;
            // Fades a single clip in and out: 0 at the ends, 0.84 at a quarter, 1 halfway. Max is
            // needed because the sine at MathF.PI comes out slightly below zero, and its root
            // would be NaN.
            var strength = _clip.Loops ? 1 : MathF.Sqrt(MathF.Max(0, MathF.Sin(Math.Clamp(share, 0, 1) * MathF.PI)));
            foreach (var (bone, wave, phase, isLeft, rest) in _bones)
            {
                var swing = MathF.Sin((share * wave.Times + phase) * MathF.Tau);
                var turn = (wave.Rest + wave.Swing * swing) * (wave.Holds ? 1 : strength);
                var move = (wave.At + wave.Move * swing) * strength;
                // Mirrors only the added turn and shift. The rest position is already the left
                // bone's own.
                if (isLeft)
                {
                    turn = turn * new Vector3(1, -1, -1);
                    move = move * new Vector3(-1, 1, 1);
                }
                pose.Turns[bone] = Quaternion.Angles(turn);
                pose.Positions[bone] = rest + move;
            }
        }
    }
}
