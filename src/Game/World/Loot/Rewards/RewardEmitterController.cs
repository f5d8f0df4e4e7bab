using Korrin.UI;

namespace Korrin.World;

/// A heap of cash that waits for the player, then bursts into coins. Each coin pays when it arrives.
public sealed class RewardEmitterController : AbstractPoolableGameObject
{
    private readonly CoroutineContainer _animationRoutine = new();
    private IRewardSpawnerConfigurations _configurations = null!;
    private EffectsPoolsManger _effects = null!;
    private IAsyncPoolStorage _asyncPoolStorage = null!;
    private IContentService _contentService = null!;
    private IGameStateStorage _gameStateStorage = null!;
    private IWindowProvider _windowProvider = null!;
    private LootBoxPopupViewModel _lootBoxViewModel = null!;
    private int _rewardAmount;
    private int _particles;
    private int _particlesCollected;

    /// The visible heap. The distance to the player is measured from here.
    public required Transform View { get; init; }
    public required RewardEmitterAnimatorController AnimatorController { get; init; }
    public EffectId? CollectEffect { get; init; }
    public SoundKey? CollectSound { get; init; }
    public SoundKey? CollectParticleSound { get; init; }

    /// The pitch of the first coin's sound, and the pitch towards which the next ones rise.
    public Vector2 CollectSoundPitch { get; init; } = Vector2.One;

    /// Seconds over which the coins leave.
    public float SpawnMaxDuration { get; init; } = 0.35f;

    /// Seconds before it can be collected. It may still be moving then.
    public float DelayToCollection { get; init; } = 1;

    public bool ReadyForCollection { get; private set; }

    public void Construct(
        IRewardSpawnerConfigurations configurations,
        EffectsPoolsManger effects,
        IAsyncPoolStorage asyncPoolStorage,
        IContentService contentService,
        IGameStateStorage gameStateStorage,
        IWindowProvider windowProvider
    )
    {
        _configurations = configurations;
        _effects = effects;
        _asyncPoolStorage = asyncPoolStorage;
        _contentService = contentService;
        _gameStateStorage = gameStateStorage;
        _windowProvider = windowProvider;
    }

    public override void Activate() => _lootBoxViewModel = _windowProvider.GetPopup<LootBoxPopupViewModel>(asSingle: true);

    public override void Deactivate()
    {
        _animationRoutine.Stop();
        AnimatorController.Reset();
        base.Deactivate();
    }

    public void SetReward(int amount) => _rewardAmount = amount;

    public void StartDefaultAnimation() => StartAnimation(AnimatorController.Animate());

    public void StartCurveAnimation(Vector3 target) => StartAnimation(AnimatorController.Animate(target));

    public async Task CollectAsync(IUnit collector)
    {
        GlobalAudioPlayer.PlaySFXAtPosition(CollectSound, View.Position);
        var from = View.Position;
        SceneObject.IsActive = false;
        _particles = _configurations.RewardToParticlesAmount(_rewardAmount);
        _particlesCollected = 0;
        var offset = RandomServiceProvider.GetDefault().Range(0, 360);
        await Task.WhenAll(
            Enumerable
                .Range(0, _particles)
                .Select(coin => FlyCoin((float)coin / _particles, collector, from, 360f * coin / _particles + offset))
        );
        ReadyForCollection = false;
    }

    private void StartAnimation(Routine animation)
    {
        ReadyForCollection = false;
        SceneObject.IsActive = true;
        _animationRoutine.Start(Play());

        Routine Play()
        {
            var ready = Clock.Now + DelayToCollection;
            while (animation.MoveNext())
            {
                ReadyForCollection = Clock.Now >= ready;
                yield return Wait.Frame;
            }
            ReadyForCollection = true;
        }
    }

    private async Task FlyCoin(float share, IUnit collector, Vector3 from, float heading)
    {
        await Wait.Seconds(share * SpawnMaxDuration);
        var pool = _asyncPoolStorage.Get<CoinThrower>(RewardSpawner.CoinsName);
        var coin = (await pool.GetInstanceAsync<CoinThrower>(from, Quaternion.Identity))!;
        // If the player changes heroes, coins on their way to the old hero still count as collected.
        if (await coin.ThrowAsync(collector, Vector3.Forward.Turned(heading)) || !collector.IsExist)
            OnCollectedParticle(collector);
        await coin.ReturnAsync();
    }

    private void OnCollectedParticle(IUnit collector)
    {
        GlobalAudioPlayer.PlaySFX(
            CollectParticleSound,
            float.Lerp(CollectSoundPitch.X, CollectSoundPitch.Y, ((float)_particlesCollected++ / _particles).Clamped01)
        );
        if (collector.Body.IsExist)
            _effects.ShowOn(collector.Body.Transform, CollectEffect, collector.Body.ColliderCenter);
        if (collector.Animator is { IsExist: true } animator)
            _lootBoxViewModel.PlayerHeadPosition.Value = animator.Bones.GetBone(HumanBone.Head);

        // The saved game holds the cash that is still to be paid. If that is less than this coin's value, the rest was paid before: no coin
        // is paid twice.
        var progress = _gameStateStorage.Get().LootBoxProgressState;
        var cash = Math.Min(_configurations.SingleCoinReward, progress.LooseCash);
        progress.LooseCash -= cash;
        _lootBoxViewModel.LastCashRewardAmount = cash;
        _lootBoxViewModel.OpenBox.Execute(cash, 0);
        _contentService.TryApplyContent(new ResourceContent(new Cash(cash)));
    }
}
