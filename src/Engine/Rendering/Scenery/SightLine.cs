namespace Engine.Rendering;

/// The line of sight from the eye to the hero. Things on it are removed as a whole: a car, a passer-by, a giant.
public readonly struct SightLine(Vector3 eye, Vector4 inSight)
{
    private const int Steps = 8;

    /// Metres around the hero within which things stay.
    private const float Own = 1;

    /// Metres around the hero within which trunks and posts stay. They may be nearer, because he cannot stand inside them.
    private const float OwnOfTrunk = 0.75f;

    /// If the hero's middle is at least so many metres above a thing's foot, he may stand on it.
    private const float OnTop = 1.5f;

    /// Metres from the hero's middle to his feet, and how far below its top a thing can still carry him, such as a cone or a crown.
    private const float Feet = 0.95f;
    private const float Cap = 1.6f;

    /// Metres around the line of sight within which things are removed.
    private const float Near = 0.34f;

    /// Metres that are added to this distance at the eye, where a shoulder would hide a fight.
    private const float Wider = 1;

    /// Metres. A higher thing that is also long is a stall or a wall. No bus is so high.
    private const float Wall = 4;

    /// A tall thing is wide only at its crown, which begins at this share of its height. Below is a trunk, at most so many metres wide.
    private const float Crown = 0.4f;
    private const float Trunk = 0.6f;

    /// A fir has branches almost down to its foot. It is round, at least `Fir` metres wide and `Slender` times as high.
    private const float LowCrown = 0.16f;
    private const float Fir = 1.5f;
    private const float Slender = 2;

    /// Metres from the target down to the hero's knees, which crowns must not hide either.
    private const float Knees = 0.9f;

    /// The number of points on the line that are checked for stairs; and metres below the hero's middle that stairs may hide.
    private const int StairsSteps = 24;
    private const float AboveStairs = 0.4f;

    /// The greatest thickness in metres of a floor or board, and the length from which on it cannot be a body.
    private const float SlabThickness = 1.2f;
    private const float StageLength = 8;

    /// Added to a copy's red, as a mark for its shader.
    private const float Goes = 2;
    private const float Stays = 4;

    /// Metres from the eye within which only a dark shape without a head would be visible of a figure.
    private const float Lens = 1.6f;

    /// Metres before the hero within which a figure counts as beside him; and metres around a body that are kept free, with those added at
    /// the eye. The room is small, so that attackers stay visible.
    private const float Beside = 0.6f;
    private const float Room = 0.15f;
    private const float RoomAtEye = 0.4f;

    private readonly Vector3 _target = new(inSight.X, inSight.Y, inSight.Z);

    /// Marks a copy for its shader as removed or not. The mark is added to a colour that is never above 1. Things fixed to the house around
    /// the eye are removed.
    public SceneryCopy Mark(in SceneryCopy copy, in Bounds box, ThingShape shape, SceneryCover? house = null) =>
        new(copy.Place, copy.Tint with { X = copy.Tint.X + Judge(copy, box, shape, house) });

    /// Whether a copy is removed.
    public bool Takes(in SceneryCopy copy, in Bounds box, ThingShape shape, SceneryCover? house = null) =>
        Judge(copy, box, shape, house) == Goes;

    /// The mark for a copy's shader; 0 if the copy hides nothing.
    private float Judge(in SceneryCopy copy, in Bounds box, ThingShape shape, SceneryCover? house)
    {
        if (inSight.W <= 0)
            return 0;
        var place = new Vector3(copy.Place.X, copy.Place.Y, copy.Place.Z);
        var sin = copy.Place.W;
        var cos = copy.Tint.W;
        var size = MathF.Sqrt(sin * sin + cos * cos);
        var (from, to) = (Local(eye), Local(_target));
        if (Carries(box, to, Feet / size, shape))
            return 0;
        if (house?.Wears(new(place + Vector3.UnitY * box.Min.Y * size, place + Vector3.UnitY * box.Max.Y * size), _target) == true)
            return Goes;
        if (Vector3.Distance(place, eye) > Vector3.Distance(_target, eye) + box.Size.Length() * size)
            return 0;
        if (!StandsBetween(from, to, box, shape))
            return 0;
        var goes = shape == ThingShape.Tall ? TouchesTall(from, to, box) : Touches(from, to, box.Min, box.Max, Own);
        return goes ? Goes : Stays;

        Vector3 Local(Vector3 at)
        {
            var way = at - place;
            return new Vector3(way.X * cos - way.Z * sin, way.Y * size, way.X * sin + way.Z * cos) / (size * size);
        }
    }

    private static bool Carries(in Bounds box, Vector3 hero, float feet, ThingShape shape) =>
        hero.Y - feet > box.Max.Y - MathF.Min(Cap, box.Size.Y / 2)
        && hero.Y - feet < box.Max.Y + Near
        && (shape == ThingShape.Tall ? hero.Flat.Length() < Trunk : box.Contains(hero with { Y = box.Max.Y }));

    /// Whether a figure is between eye and hero, or right before the camera. It is then not drawn at all, because half a body would
    /// distract from the hero.
    public bool IsBlockedBy(in SeenBody body)
    {
        var way = new Vector2(_target.X - eye.X, _target.Z - eye.Z);
        var length = way.Length();
        if (body.IsHero || inSight.W <= 0 || body.HalfWidth <= 0 || length < 0.5f)
            return false;
        if (body.Stiff is var (box, fromWorld))
        {
            var hero = Vector3.Transform(_target, fromWorld);
            if (IsSlab(box) && GoesThroughSlab(Vector3.Transform(eye, fromWorld), hero, box))
                return true;
            // The thing that the hero stands on does not hide him, wherever its middle is.
            if (IsStage(box) || hero.Y > box.Max.Y - Near && box.Contains(hero with { Y = box.Center.Y }))
                return false;
        }
        way /= length;
        var here = new Vector2(body.Middle.X - eye.X, body.Middle.Z - eye.Z);
        var along = Vector2.Dot(here, way);
        if (along > length - Beside)
            return false;
        if (IsAtLens(body))
            return true;
        var height = eye.Y + (_target.Y - eye.Y) * along / length;
        return along >= -body.HalfWidth
            && MathF.Abs(height - body.Middle.Y) <= body.Height / 2 + 0.5f
            && MathF.Abs(here.X * way.Y - here.Y * way.X) < body.HalfWidth + Room + RoomAtEye * (1 - (along / length).Clamped01);
    }

    public bool IsAtLens(in SeenBody body) => (body.Middle.Flat - eye.Flat).Length() - body.HalfWidth < Lens;

    /// Whether a thing is long and flat, like a stage or its curtain. It is removed only if the line of sight crosses it.
    public static bool IsStage(in Bounds box) => IsSlab(box) && MathF.Max(box.Size.X, box.Size.Z) >= StageLength;

    private static bool IsSlab(in Bounds box) => MathF.Min(box.Size.Y, MathF.Min(box.Size.X, box.Size.Z)) <= SlabThickness;

    /// Whether a thing is between eye and hero. Only such things are removed as a whole. Things behind the hero, beside the line or below
    /// it stay, even if a roof or a corner reaches into the line: they get a peephole.
    private static bool StandsBetween(Vector3 eye, Vector3 target, in Bounds box, ThingShape shape) =>
        shape switch
        {
            ThingShape.Stairs => GoesThroughStairs(eye, target, box),
            ThingShape.Low when target.Y > OnTop && box.Contains(target with { Y = box.Center.Y }) => false,
            ThingShape.Low when IsWall(box) => GoesThroughWall(eye, target, box) || GoesAlongWares(eye, target, box),
            _ => Vector3.Dot(-target.Flat, (target - eye).Flat.Normalized)
                <= (IsAtCrown(target, box, shape) ? box.Size.Flat.Length() / 2 : Own),
        };

    /// Whether the hero is as high as a tree's crown, which may reach far towards the eye.
    private static bool IsAtCrown(Vector3 target, in Bounds box, ThingShape shape) =>
        shape == ThingShape.Tall && target.Y > float.Lerp(box.Min.Y, box.Max.Y, Crown);

    private static bool IsWall(in Bounds box) => box.Max.Y > Wall && box.Size.X > 1.5f * box.Size.Z;

    private static bool GoesThroughWall(Vector3 eye, Vector3 target, in Bounds wall)
    {
        var (before, behind) = (eye.Z - wall.Center.Z, target.Z - wall.Center.Z);
        return before * behind < 0 && MathF.Abs(float.Lerp(eye.X, target.X, before / (before - behind)) - wall.Center.X) < wall.Size.X / 2;
    }

    /// Whether the eye is over a stall's counter or close to its end, and the hero is in front of the stall.
    private static bool GoesAlongWares(Vector3 eye, Vector3 target, in Bounds stall)
    {
        var (from, to, half) = (eye - stall.Center, target - stall.Center, stall.Size / 2);
        return MathF.Abs(from.Z) < half.Z
            && MathF.Abs(from.X) < half.X + Own
            && MathF.Abs(to.X) < half.X
            && MathF.Abs(to.Z) > MathF.Abs(from.Z);
    }

    private static bool GoesThroughSlab(Vector3 eye, Vector3 target, in Bounds slab)
    {
        var across =
            slab.Size.Y < MathF.Min(slab.Size.X, slab.Size.Z) ? Vector3.UnitY
            : slab.Size.X < slab.Size.Z ? Vector3.UnitX
            : Vector3.UnitZ;
        var (before, behind) = (Vector3.Dot(eye - slab.Center, across), Vector3.Dot(target - slab.Center, across));
        if (before * behind >= 0)
            return false;
        var at = Vector3.Lerp(eye, target, before / (before - behind));
        return Vector3.Distance(at, Vector3.Clamp(at, slab.Min, slab.Max)) < Near;
    }

    private static bool GoesThroughStairs(Vector3 eye, Vector3 target, in Bounds stairs)
    {
        for (var i = 0; i < StairsSteps; i++)
        {
            var at = Vector3.Lerp(eye, target - Vector3.UnitY * AboveStairs, i / (float)StairsSteps);
            var slope = stairs.Max.Y * (stairs.Max.Z - at.Z) / stairs.Size.Z;
            if (at.Y < slope && at == Vector3.Clamp(at, stairs.Min, stairs.Max))
                return true;
        }
        return false;
    }

    /// The trunk is at the origin, however far an arm or a crown reaches to one side.
    private static bool TouchesTall(Vector3 eye, Vector3 target, in Bounds box)
    {
        var crown = box.Min with { Y = float.Lerp(box.Min.Y, box.Max.Y, IsFir(box) ? LowCrown : Crown) };
        var trunk = Vector3.Min(box.Size, new(Trunk)) / 2;
        return Touches(eye, target, crown, box.Max, Own)
            || Touches(eye, target - Vector3.UnitY * Knees, crown, box.Max, Own)
            || Touches(eye, target, new(-trunk.X, box.Min.Y, -trunk.Z), trunk with { Y = crown.Y }, OwnOfTrunk);
    }

    private static bool IsFir(in Bounds box) =>
        MathF.Min(box.Size.X, box.Size.Z) > Fir
        && MathF.Max(box.Size.X, box.Size.Z) * Slender < box.Size.Y
        && box.Center.Flat.Length() < Trunk;

    private static bool Touches(Vector3 eye, Vector3 target, Vector3 min, Vector3 max, float own)
    {
        var way = target - eye;
        var length = way.Length();
        for (var i = 0; length > own && i <= Steps; i++)
        {
            var at = eye + way * (i * (length - own) / length / Steps);
            if (Vector3.Distance(at, Vector3.Clamp(at, min, max)) < Near + Wider * (1 - i / (float)Steps))
                return true;
        }
        return false;
    }
}
