/*
 * Takes one emitter through its wait, its collection and its return. The caller first picks an
 * animation, then awaits ObserveCollectionAsync, which waits until the emitter is ready and the
 * player is in range, and disposes the wrapper at its end. Cancel ends that wait from elsewhere.
 */
namespace Korrin.World;

/// One reward from its appearance until it is paid or taken back.
public sealed class RewardEmitterWrapper(
    RewardEmitterController emitterController,
    IPlayerProvider playerProvider,
    float collectRange,
    Action? onTaken = null
) : IDisposable
{
    private readonly CancellationTokenSource _cancelled = new();
    private Vector3? _targetPosition;
    private bool _isDisposed;
    private bool _isTaken;

    /// Where it still lies; null once it was collected or removed.
    public Vector3? Place => _isDisposed || _isTaken ? null : emitterController.View.Position;

    private bool CanCollect => playerProvider.IsPlayerNear(emitterController.View.Position, collectRange);

    public RewardEmitterWrapper UseDefaultAnimation()
    {
        _targetPosition = null;
        return this;
    }

    public RewardEmitterWrapper UseCurveAnimation(Vector3 to)
    {
        _targetPosition = to;
        return this;
    }

    public async Task ObserveCollectionAsync(CancellationToken cancellationToken)
    {
        // The caller's token and Cancel both end the wait, but neither is passed on to the flight
        // of the coins.
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, _cancelled.Token);
        try
        {
            if (_targetPosition is { } target)
                emitterController.StartCurveAnimation(target);
            else
                emitterController.StartDefaultAnimation();
            await Wait.Until(() => emitterController.ReadyForCollection && CanCollect).With(either.Token);
            _isTaken = true;
            // Runs before the coins fly: it may add the cash to the saved game, and a coin pays no
            // more than is left there.
            onTaken?.Invoke();
            await emitterController.CollectAsync(playerProvider.Unit!);
        }
        catch (OperationCanceledException)
        {
            // The time is over, and nobody has collected the reward.
        }
        finally
        {
            if (emitterController.IsAlive)
                await emitterController.ReturnAsync();
            Dispose();
        }
    }

    public void Cancel()
    {
        // A disposed source throws on Cancel, so a late call has to do nothing.
        if (!_isDisposed)
            _cancelled.Cancel();
    }

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        _cancelled.Dispose();
    }
}
