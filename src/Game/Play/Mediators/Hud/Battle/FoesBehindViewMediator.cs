namespace Korrin.UI.ViewMediators;

/// Tells the interface where foes stand on the screen: in a crowd some strike from below, where the buttons are.
public sealed class FoesBehindViewMediator(IActiveEnemyProvider enemies, ICameraManager cameraManager) : IBattleScreenPart
{
    /// Metres from the camera: nearer, nothing of a foe is drawn; further away, foes are small, and the buttons stay as they are.
    private static readonly Interval Reach = new(0.9f, 12);

    /// The width of a body in shares of its height.
    private const float Width = 0.4f;
    private readonly CoroutineContainer _watching = new();

    public void Begin(BattleScreenViewModel screen) { }

    public void Enable() => _watching.Start(Watch());

    public void Disable()
    {
        _watching.Stop();
        SeeThrough.Foes.Clear();
    }

    private Routine Watch()
    {
        while (true)
        {
            SeeThrough.Foes.Clear();
            if (cameraManager.MainCamera is { IsAlive: true } camera)
                for (var i = 0; i < enemies.ActiveEnemy.Count; i++)
                    if (enemies.ActiveEnemy[i].Unit is { IsExist: true, State.IsDead: false } unit && FindArea(unit, camera) is { } area)
                        SeeThrough.Foes.Add(area);
            yield return Wait.Frame;
        }
    }

    private static Rect? FindArea(IUnit unit, SceneCamera camera)
    {
        if (unit.Animator.Bones.GetBone(HumanBone.Head) is not { IsAlive: true } head)
            return null;
        var feet = camera.ToScreen(unit.Body.Transform.Position);
        var face = camera.ToScreen(head.Position);
        if (MathF.Min(feet.Z, face.Z) < Reach.Min || feet.Z > Reach.Max)
            return null;
        var aside = MathF.Abs(face.Y - feet.Y) * Width / 2;
        return new(
            new(MathF.Min(feet.X, face.X) - aside, MathF.Min(feet.Y, face.Y)),
            new(MathF.Max(feet.X, face.X) + aside, MathF.Max(feet.Y, face.Y))
        );
    }
}
