/*
 * Works out the pose of one pedestrian and the thing in their hand from the clock, the mood, the
 * pastime and the fixed number whim. Once the present habit has run out, Live has TakeUp choose
 * another; Lively then adds motion to it, and the result is blended into the last pose returned.
 * Choosing a habit also sets InHand, so its value belongs to the latest call of Live. A new mood
 * shows only when the habit runs out, unless Change is called first.
 */
using Art.City;

namespace Korrin.World;

public enum CrowdMood
{
    Calm,
    Curious,
    Afraid,
    Glad,
}

/// The movements of a pedestrian's body and hands, depending on pastime and mood: talking, reading, filming, clapping, cowering.
public sealed class Gestures(Passerby who, float whim, bool ownsUmbrella)
{
    /// How fast one pose changes into the next: the share of the remaining way, a second.
    private const float Bending = 7;

    private static readonly Vector3[] Tints =
    [
        Traffic.Tint("E8604C"),
        Traffic.Tint("2B8C94"),
        Traffic.Tint("F2B544"),
        Traffic.Tint("8A5A8C"),
        Traffic.Tint("5AA7D6"),
    ];

    /// <summary>
    /// Each thing is made at its first use and then kept for reuse. IsUnderUmbrella depends on
    /// this, as it compares InHand with the kept umbrella.
    /// </summary>
    private SceneryMover? _umbrella;
    private SceneryMover? _phone;
    private SceneryMover? _paper;
    private SceneryMover? _guitar;
    /// <summary>
    /// The blended pose returned last, from which the next blend starts; _habit is the target,
    /// without its small movements.
    /// </summary>
    private SceneryPose _pose = Poses.Stand;
    private SceneryPose _habit = Poses.Stand;
    /// <summary>
    /// In seconds of the clock passed to Live. Zero makes a choice due as soon as that clock is
    /// past zero.
    /// </summary>
    private double _nextChange;

    public SceneryMover? InHand { get; private set; }

    public bool IsUnderUmbrella => InHand is not null && InHand == _umbrella;

    /// Whether the person carries an umbrella at night, when the streets are wet.
    private bool HasUmbrella => ownsUmbrella && who.Pastime is Pastime.Walk or Pastime.Cross or Pastime.Stand && whim * 10 % 1 < 0.4f;

    /// Chooses another movement at once.
    public void Change() => _nextChange = 0;

    /// Returns the present pose.
    public SceneryPose Live(float delta, double now, CrowdMood mood, bool isNear, bool isNight)
    {
        if (now > _nextChange)
            TakeUp(now, mood, isNear, isNight);
        // A delta of 0.02 covers 0.14 of the remaining way. The cap at 1 keeps a frame longer than
        // 1/7 second from overshooting the target.
        return _pose = SceneryPose.Lerp(_pose, Lively(_habit, now), Math.Min(Bending * delta, 1));
    }

    /// <summary>
    /// The tint depends on whim alone, so all things of one person share it: whim 0.5 gives 498 % 5
    /// = 3, the fourth tint.
    /// </summary>
    public SceneryMover Carry(Thing thing) =>
        new()
        {
            Thing = thing.Name,
            Carrier = who.Body.Name,
            Seat = SeatOf(who),
            Tint = Tints[(int)(whim * 997) % Tints.Length],
            Size = who.Size,
            Pose = Poses.Stand,
        };

    public static (string Thing, SceneryCopy Copy)? SeatOf(Passerby who) => who.Seat is var (thing, copy) ? (thing.Name, copy) : null;

    /// True when it is this person's turn to talk. The other one listens; the two face each other, so their headings decide.
    public bool IsTheirTurn(int round) => (round + (MathF.Sin(who.Heading) + MathF.Cos(who.Heading) * 0.1f > 0 ? 1 : 0)) % 2 == 0;

    /// Chooses a new movement for the hands.
    private void TakeUp(double now, CrowdMood mood, bool isNear, bool isNight)
    {
        // Mixes person and time without a random generator: whim 0.5 at time 10 gives (8.5 + 0.18)
        // % 1 = 0.68, and so the next change 12.12 seconds later.
        var choice = (whim * 17 + (float)(now * 0.618 % 1)) % 1;
        _nextChange = now + 6 + choice * 9;
        // Empties the hand unless an umbrella is due; the branches below may then fill it.
        InHand = isNight && HasUmbrella ? _umbrella ??= Carry(People.Umbrella) : null;
        // Every mood but Calm returns from here, so the pastime counts only for calm people.
        switch (mood)
        {
            case CrowdMood.Afraid:
                _habit =
                    isNear ? Poses.Cower
                    : choice < 0.4f ? Film()
                    : Poses.Gasp;
                // Shorter than the usual 6 to 15 seconds, so that a change of isNear or mood soon
                // shows.
                _nextChange = now + 1.5;
                return;
            case CrowdMood.Glad:
                // A seated person takes only the arms of Cheer. Lively compares whole poses, so
                // this mixture sways but does not hop.
                _habit =
                    who.Pastime == Pastime.Sit ? Poses.Sit with { Left = Poses.Cheer.Left, Right = Poses.Cheer.Right }
                    : choice < 0.75f ? Poses.Cheer
                    : Poses.Wave;
                return;
            case CrowdMood.Curious:
                _habit =
                    choice < 0.55f ? Film()
                    : choice < 0.8f ? Poses.Wave
                    : Poses.Point;
                return;
        }
        switch (who.Pastime)
        {
            case Pastime.Sit:
                // Whim decides between paper and phone, so a person keeps to one of them on every
                // visit to this branch.
                _habit = choice switch
                {
                    < 0.3f => Poses.Sit,
                    < 0.55f => Poses.SitBack,
                    _ => whim < 0.4f ? Read() : WithPhone(Poses.SitAndText),
                };
                break;
            case Pastime.Lean:
                _habit = WithPhone(Poses.Lean);
                break;
            case Pastime.Chat:
                _habit =
                    IsTheirTurn((int)(now / 4)) ? Poses.Explain
                    : choice < 0.3f ? Poses.Laugh
                    : Poses.Listen;
                // Ends at the next multiple of 4 seconds, when the round changes, so that partners
                // swap roles together: at 10 the round is 2 and the change comes after 12.
                _nextChange = (Math.Floor(now / 4) + 1) * 4;
                break;
            case Pastime.Dance:
                _habit = Poses.Dance;
                break;
            case Pastime.Marvel:
                _habit =
                    IsTheirTurn((int)(now / 4)) ? Poses.Point
                    : choice < 0.5f ? Film()
                    : Poses.Listen;
                _nextChange = (Math.Floor(now / 4) + 1) * 4;
                break;
            case Pastime.Play:
                _habit = Poses.Play;
                InHand = _guitar ??= Carry(People.Guitar);
                break;
            case Pastime.Listen:
                _habit =
                    choice < 0.35f ? Poses.Clap
                    : choice < 0.5f ? Film()
                    : Poses.Listen;
                break;
            case Pastime.Film:
                _habit = Film();
                break;
            case Pastime.Pose:
                _habit =
                    choice < 0.35f ? Poses.Wave
                    : choice < 0.7f ? Poses.Embrace
                    : Poses.Point;
                break;
            default:
                // Only an umbrella can be in the hand at this point, and its carrier just stands.
                _habit = InHand is not null
                    ? Poses.Stand
                    : choice switch
                    {
                        < 0.25f => Poses.Stand,
                        < 0.45f => Poses.Listen,
                        < 0.65f => WithPhone(Poses.Text),
                        < 0.85f => WithPhone(Poses.Call),
                        _ => Film(),
                    };
                break;
        }
    }

    /// Adds small movements, because nobody stands completely still.
    private SceneryPose Lively(in SceneryPose pose, double now)
    {
        // The remainder keeps the float precise in a long game, and whim shifts the phase so that
        // people do not sway in unison.
        var time = (float)(now % 3600) + whim * 50;
        var breath = MathF.Sin(time * 1.7f);
        var trunk = pose.Trunk + new Vector4(0.012f * breath, 0, 0.03f * MathF.Sin(time * 0.6f), 0.1f * MathF.Sin(time * 0.37f));
        if (pose == Poses.Cheer)
        {
            // Runs from 0 to 1 and back about twice a second; at 1 the trunk's Y is -0.16 and the
            // arms' Z 0.2.
            var hop = MathF.Abs(MathF.Sin(time * 6));
            return pose with
            {
                Trunk = trunk with { Y = -0.16f * hop },
                Left = pose.Left with { Z = 0.9f - 0.7f * hop },
                Right = pose.Right with { Z = 0.9f - 0.7f * hop },
            };
        }
        if (pose == Poses.Dance)
        {
            // Dancers use the game's clock and not their own time, so that partners stay in step.
            var beat = MathF.Sin((float)(now % 60) * MathF.Tau);
            // One turn takes two seconds and one beat a second, so both fit whole into 60 seconds
            // and do not jump when the remainder wraps.
            var turn = MathF.Cos((float)(now % 60) * MathF.PI);
            // At most one of left and right is above zero, so the sides alternate: at beat 1 the
            // right arm's X is 2 and the left one's stays 1.1.
            var left = Math.Max(beat, 0);
            var right = Math.Max(-beat, 0);
            return new(
                new(0.02f, 0.05f * (1 - MathF.Abs(beat)), 0.06f * beat, 0.3f * turn),
                pose.Left with
                {
                    X = 1.1f + 0.9f * right,
                    Y = 0.45f + 0.3f * turn,
                },
                pose.Right with
                {
                    X = 1.1f + 0.9f * left,
                    Y = 0.45f - 0.3f * turn,
                },
                new(0.6f * left, 0.9f * left, 0.6f * right, 0.9f * right)
            );
        }
        if (pose == Poses.Play)
            return pose with
            {
                Trunk = trunk with { X = 0.05f * MathF.Sin(time * 3) },
                Right = pose.Right with { X = pose.Right.X + 0.12f * MathF.Sin(time * 12) },
            };
        if (pose == Poses.Clap)
        {
            // Both hands move by the same amount and meet when it is 0, which is the pose as
            // defined.
            var apart = 0.25f * MathF.Abs(MathF.Sin(time * 6));
            return pose with
            {
                Trunk = trunk,
                Left = pose.Left with { W = pose.Left.W - apart },
                Right = pose.Right with { W = pose.Right.W - apart },
            };
        }
        if (pose == Poses.Wave)
            return pose with { Trunk = trunk, Right = pose.Right with { Y = 0.3f + 0.35f * MathF.Sin(time * 9) } };
        if (pose == Poses.Explain)
            return pose with
            {
                Trunk = trunk,
                Right = pose.Right with { X = 0.75f + 0.3f * MathF.Sin(time * 2.9f), Z = 1.2f + 0.35f * MathF.Sin(time * 4.3f) },
                Left = pose.Left with { Z = 0.9f + 0.3f * MathF.Sin(time * 3.3f) },
            };
        // Other poses keep their arms and legs, and only the trunk moves.
        return pose with { Trunk = trunk };
    }

    private SceneryPose Film() => WithPhone(Poses.Photo);

    /// <summary>
    /// Changes InHand as well as returning the pose, so call it only in the branch that is really
    /// chosen. An umbrella stays in the hand, though the pose is still used.
    /// </summary>
    private SceneryPose WithPhone(SceneryPose pose)
    {
        if (!IsUnderUmbrella)
            InHand = _phone ??= Carry(People.Phone);
        return pose;
    }

    /// <summary>
    /// Needs no check for an umbrella: only sitting people read, and HasUmbrella is false for them.
    /// </summary>
    private SceneryPose Read()
    {
        InHand = _paper ??= Carry(People.Paper);
        return Poses.SitAndRead;
    }
}
