using Art.City;
using Korrin.Units.CoreUnit.Combat;

namespace Korrin.World;

/// A heavy object that floats in front of a hero with a wand and follows with a delay. It keeps facing the hero.
public sealed class HangsOnWand : SceneComponent
{
    /// Metres from the hero's feet: ahead, up, and how far the object moves up and down there.
    private const float Ahead = 4.5f;
    private const float Height = 1.5f;
    private const float Bob = 0.16f;
    private const float Lateness = 0.9f; // seconds

    /// The number of turns of the line from the wand to the object, and their width in metres.
    private const float Windings = 3;
    private const float Width = 0.3f;
    private const float TurnSpeed = 90; // degrees a second

    /// Metres to the hero within which the object is lifted, and beyond which it stays behind.
    private const float CatchRadius = 7;
    private const float LoseRadius = 16;

    /// The greatest height in metres above land at which the object can be left behind.
    private const float Reach = 4;

    private IPlayerProvider _player = null!;
    private Vector3 _speed;

    /// The last place where heroes on foot reach the object. It returns there when its hero leaves it in the air or over the sea.
    private Vector3 _onLand;

    /// The line of light from the wand to the object.
    public required Ribbon Pull { get; init; }

    /// The point of the object where the line ends.
    public Vector3 Hold { get; init; }

    /// Visible only while the object is carried.
    public required SceneObject Spell { get; init; }

    /// Solid only while nobody carries the object, so that nobody can ride on it.
    public SceneObject? Solid { get; init; }

    /// Visible while the player is near without a wand. It shows what is missing.
    public SceneObject? Wish { get; init; }

    public bool IsCarried => Spell.IsActive;

    public void Construct(IPlayerProvider player) => _player = player;

    protected override void OnDisabled()
    {
        Carry(false);
        Wish?.IsActive = false;
    }

    protected override void OnLateFrame()
    {
        if (_player.Unit is not { } hero)
            return;
        var wand = (hero.Weapons?.CurrentWeapon as WandWeapon)?.ProjectilePosition;
        var isNear = Vector3.Distance(hero.Body.Position, Transform.Position) < (Spell.IsActive ? LoseRadius : CatchRadius);
        var wasCarried = IsCarried;
        Carry(isNear && wand is not null);
        Wish?.IsActive = isNear && wand is null;
        if (!IsCarried)
        {
            if (wasCarried)
                Transform.Position = _onLand;
            return;
        }
        if (!wasCarried)
            _onLand = Transform.Position;
        var wanted =
            hero.Body.Position + hero.Body.Forward * Ahead + Vector3.Up * (Height + Bob * MathF.Sin((float)(Clock.Now * 2 % 4096)));
        Transform.Position = Vector3.Smooth(Transform.Position, wanted, ref _speed, Lateness, Clock.Delta);
        Transform.Rotation = Quaternion.TurnTowards(
            Transform.Rotation,
            Quaternion.Look((hero.Body.Position - Transform.Position).Flat),
            TurnSpeed * Clock.Delta
        );
        if (Ground.TryFind(Transform.Position, 0, Reach, out var land) && land.Point.Y > Surroundings.SeaLevel)
            _onLand = Transform.Position;
        var to = Transform.ToWorld(Hold);
        // The line winds in a spiral.
        Span<Vector3> line = stackalloc Vector3[49];
        var way = Quaternion.Look(to - wand!.Position);
        for (var i = 0; i < line.Length; i++)
        {
            var share = i / (line.Length - 1f);
            var turn = share * Windings * MathF.Tau - (float)(Clock.Now * 5 % MathF.Tau);
            line[i] =
                Vector3.Lerp(wand.Position, to, share)
                + way * new Vector3(MathF.Cos(turn), MathF.Sin(turn), 0) * (MathF.Sin(share * MathF.PI) * Width);
        }
        Pull.SetPoints(line);
    }

    private void Carry(bool isCarried)
    {
        Spell.IsActive = isCarried;
        Solid?.IsActive = !isCarried;
    }
}
