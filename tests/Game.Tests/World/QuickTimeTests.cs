using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class QuickTimeTests : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true });
    private readonly QuickTimeEventsPopupViewModel _popup = new();
    private readonly QuickTimeEventFactory _events;

    public QuickTimeTests()
    {
        var services = Scenes.Services;
        services.Bind(new OnePopup(_popup)).Under<IPopupProvider>();
        services.Bind<QuickTimeEventStepsFactory>();
        _events = new(services.Get<IQuickTimeEventStepsFactory>());
    }

    public void Dispose() => _engine.Dispose();

    [Theory]
    // The taps per second, and whether they are fast enough.
    [InlineData(6, true)]
    [InlineData(1, false)]
    public void Who_taps_fast_enough_fills_the_button(int tapsPerSecond, bool isEnough)
    {
        var (quick, ends) = Start(
            new QteButtonStepConfiguration
            {
                MaxDuration = 2,
                OneTapFillAmount = 0.2f,
                DecaySpeed = 0.3f,
            }
        );
        for (var frame = 1; frame <= 150 && ends.Count == 0; frame++)
        {
            if (frame % (60 / tapsPerSecond) == 0)
                _popup.Buttons[0].Click.Execute();
            _engine.Update();
        }
        Assert.Equal([isEnough], ends);
        Assert.Equal(isEnough, quick.Progress.CurrentValue == 1);

        for (var i = 0; i < 60; i++)
            _engine.Update();
        Assert.Empty(_popup.Buttons);
    }

    [Fact]
    public void Holding_fills_and_letting_go_empties_until_time_is_over()
    {
        var (quick, ends) = Start(
            new QteHoldButtonStepConfiguration
            {
                MaxDuration = 3,
                IncreaseSpeed = 0.5f,
                DecaySpeed = 0.5f,
            },
            new QteWaitStepConfiguration { Duration = 0.2f }
        );
        _popup.Buttons[0].SetButtonState.Execute(QTEButtonState.Hold);
        Run(1);
        Assert.InRange(quick.Progress.CurrentValue, 0.45f, 0.55f);
        _popup.Buttons[0].SetButtonState.Execute(QTEButtonState.Release);
        Run(0.5f);
        Assert.InRange(quick.Progress.CurrentValue, 0.2f, 0.3f);
        _popup.Buttons[0].SetButtonState.Execute(QTEButtonState.Hold);
        Run(1.4f);
        Assert.Empty(ends);
        Run(0.4f);
        Assert.Equal([true], ends);
    }

    [Fact]
    public void One_of_several_that_fails_ends_all_and_what_follows_never_starts()
    {
        var slow = new QteButtonStepConfiguration { MaxDuration = 0.5f };
        var (_, ends) = Start(
            new QteParallelStepsConfiguration { ParallelSteps = [slow, new QteHoldButtonStepConfiguration { MaxDuration = 0 }] },
            new QteButtonStepConfiguration()
        );
        Assert.Equal(2, _popup.Buttons.Count);
        Run(2);
        Assert.Equal([false], ends);
        Assert.Empty(_popup.Buttons);
    }

    private (IQuickTimeEvent Event, List<bool> Ends) Start(params IQuickTimeEventStepConfiguration[] steps)
    {
        var quick = _events.Create(new QuickTimeEventConfiguration { Steps = steps });
        var ends = new List<bool>();
        quick.OnComplete += () => ends.Add(true);
        quick.OnFailed += () => ends.Add(false);
        quick.Start();
        return (quick, ends);
    }

    private void Run(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            _engine.Update();
    }

    private sealed class OnePopup(QuickTimeEventsPopupViewModel popup) : IPopupProvider
    {
        public T GetModel<T>(bool asSingle)
            where T : class, IPopupViewModelBase => (T)(object)popup;

        public T Get<T>(bool asSingle)
            where T : class, IPopupViewModelBase => (T)(object)popup;

        public T Show<T>(Action? completeAction, bool asSingle)
            where T : class, IPopupViewModelBase => (T)(object)popup;
    }
}
