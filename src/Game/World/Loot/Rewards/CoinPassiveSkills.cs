/*
 * Holds two passive skills that throw coins through the reward spawner, and the helper that puts
 * the landing point on the ground. One skill waits for the unit's dying attribute and throws once
 * towards the player. The other reacts to hits, throws coins in front of the knight, and ends
 * itself with a message when its count is used up. The models carry the settings and create the
 * skills with services from the container.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Finds the places where coins land.
internal static class CoinLanding
{
    private const float RayStart = 0.5f;
    private const float SurfaceRaycastDistance = 10;
    private static readonly Layers SurfaceLayerMask = Layers.Of(
        "Default",
        "stage",
        "Environment",
        "EnvironmentDecor",
        "AreaCollider",
        "DestroyableObject"
    );

    /// <summary>
    /// The ray starts half a metre above the point, so it reaches 9.5 metres below it and also
    /// finds slightly higher ground. Only the height is changed; without a hit the point is
    /// returned as it was.
    /// </summary>
    public static Vector3 OnGround(Vector3 point) =>
        Physics.Cast(new(point + Vector3.Up * RayStart, Vector3.Down), SurfaceRaycastDistance, SurfaceLayerMask, out var hit)
            ? point with
            {
                Y = hit.Point.Y,
            }
            : point;
}

public sealed class DropCoinsOnDeathPassiveSkillModel : PassiveSkillModel
{
    public int DropAmount { get; init; } = 100;

    /// The probability, from 0 to 1.
    public float DropChance { get; init; } = 1;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        new DropCoinsOnDeathPassiveSkill(this, unit, container.Get<IRewardSpawner>(), container.Get<IPlayerProvider>());
}

/// Throws coins to the player when the unit dies.
public sealed class DropCoinsOnDeathPassiveSkill(
    DropCoinsOnDeathPassiveSkillModel model,
    IUnit unit,
    IRewardSpawner rewardSpawner,
    IPlayerProvider playerProvider
) : AbstractPassiveSkill<DropCoinsOnDeathPassiveSkillModel>(model, unit)
{
    private const float ShareOfWay = 0.5f;
    private const float ShortestThrow = 1;
    private const float LongestThrow = 5;

    protected override void EnableOnUnit() => Unit.State.Attributes.OnAttributesChanged += DropWhenDying;

    protected override void DisableOnUnit() => Unit.State.Attributes.OnAttributesChanged -= DropWhenDying;

    private void DropWhenDying()
    {
        // The event only says that some attribute changed, so the dying one is checked here.
        // Without an existing player the skill stays subscribed, and a later change can still
        // cause the drop.
        if (!Unit.HasAttribute(StartDying) || playerProvider.Unit is not { IsExist: true } player)
            return;
        // Unsubscribing before the roll means that the chance is rolled once, however often the
        // attributes change while the unit dies.
        Unit.State.Attributes.OnAttributesChanged -= DropWhenDying;
        // With a chance of 0.25, rolls from 0.25 upwards give nothing; a chance of 0 never drops.
        if (RandomServiceProvider.GetDefault().Range(0f, 1f) >= Model.DropChance)
            return;
        var from = Unit.Body.Position;
        var way = (player.Body.Position - from).Flat;
        // A player at the same spot, or straight above, gives no direction, so the coins go
        // forwards.
        if (!way.HasLength)
            way = Unit.Body.Forward;
        // Half the way to the player, kept between 1 and 5 metres: 6 metres away gives 3, 1 metre
        // gives 1, and 20 metres gives 5.
        var distance = MathF.Max(ShortestThrow, MathF.Min(way.Length() * ShareOfWay, LongestThrow));
        rewardSpawner.SpawnRewardFromToPosition(from, CoinLanding.OnGround(from + way.Normalized * distance), Model.DropAmount);
    }
}

public sealed class StaticKnightPassiveSkillModel : PassiveSkillModel
{
    /// The number of hits after which there are no more coins.
    public int RewardDropAmount { get; init; }
    public int SingleDropCoinsAmount { get; init; }
    public LocalizationId MessageId { get; init; } = new();

    /// Seconds.
    public float MessageDuration { get; init; }
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        new StaticKnightPassiveSkill(this, unit, container.Get<IRewardSpawner>(), container.Get<IUiHintService>());
}

/// An invulnerable knight who drops coins when hit, until he says a line.
public sealed class StaticKnightPassiveSkill(
    StaticKnightPassiveSkillModel model,
    IUnit unit,
    IRewardSpawner rewardSpawner,
    IUiHintService uiHintService
) : AbstractPassiveSkill<StaticKnightPassiveSkillModel>(model, unit)
{
    private const float WidestThrow = 75;
    private const float ThrowDistance = 2;
    private static readonly Vector3 AboveHead = new(0, 2, 0);

    private int _attackToAbsorbLeft;

    protected override void EnableOnUnit()
    {
        // The skill itself is the key for these attributes, and DisableOnUnit releases them with
        // the same key.
        Unit.State.Attributes.Hold(this, Model.Attributes);
        Unit.State.SetAbsorbHealth(float.MaxValue);
        Unit.Events.Subscribe<SubtractHealthSignal>(GiveCoins);
        Unit.EnemyController?.EnableAI = false;
        // The count starts anew each time the skill is enabled.
        _attackToAbsorbLeft = Model.RewardDropAmount;
    }

    protected override void DisableOnUnit()
    {
        Unit.State.Attributes.Release(this);
        Unit.State.SetAbsorbHealth(0);
        Unit.EnemyController?.EnableAI = true;
        Unit.Events.Unsubscribe<SubtractHealthSignal>(GiveCoins);
    }

    private void GiveCoins(SubtractHealthSignal signal)
    {
        var from = Unit.Body.Position;
        // A random direction in a fan of 150 degrees, centred on where the knight faces.
        var way = Quaternion.About(Vector3.Up, RandomServiceProvider.GetDefault().Range(-WidestThrow, WidestThrow)) * Unit.Body.Forward;
        rewardSpawner.SpawnRewardFromToPosition(from, CoinLanding.OnGround(from + way * ThrowDistance), Model.SingleDropCoinsAmount);
        // The coins are thrown before counting, so the last hit pays too. With an amount of 3, the
        // third hit brings the count to 0 and shows the message; with 0 or 1, the first hit does.
        if (--_attackToAbsorbLeft > 0)
            return;
        uiHintService.ShowBubbleMessage(Unit.Animator.Bones.GetBone(HumanBone.Head), Model.MessageId, Model.MessageDuration, AboveHead);
        Deactivate();
    }
}
