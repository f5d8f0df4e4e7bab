using Korrin.Ads;
using Korrin.Tests.Start;
using Newtonsoft.Json.Linq;

namespace Korrin.Tests.Session;

public sealed class ReportTests
{
    [Fact]
    public void An_event_carries_the_state_of_the_game_and_the_player_can_pay_by_watching()
    {
        var sink = new Sink();
        var ads = new SomeAds();
        using var game = new RunningGame(outside: new() { Attribution = sink, Ads = ads }).UntilPlay();
        AttributionAnalytics.Initialize(new() { AppToken = "game", ProductEventToken = "product" });

        Analytics.SendAttributionEvent("ShopScreenOpened", new() { ["OpenedFrom"] = "Battle", ["CashBalance"] = -1 });
        Assert.Equal(("product", "ShopScreenOpened"), (sink.Last.Name, sink.Last.Fields["EventName"]));
        var data = JObject.Parse((string)sink.Last.Fields["EventData"]!);
        Assert.Equal("Battle", (string)data["OpenedFrom"]!);
        Assert.Equal(game.State.Inventory.Cash.Amount, (int)data["CashBalance"]!);
        Assert.Equal("Zidavo", (string)data["SelectedHero"]!);
        Assert.InRange((int)data["Sample"]!, 1, 4);
        Assert.Equal(game.Services.Get<IPlayerProvider>().Unit!.Body.Position.X, (float)data["BodyPosition"]!["X"]!, 0.01f);

        var payments = game.Services.Get<IPaymentService>();
        Assert.Equal(ResponseState.Success, Pay(new AdToken(1)));
        Assert.Equal(
            "AdWatched",
            sink.Sent.Select(sent => (string)sent.Fields["EventName"]!).Last(name => name.StartsWith("Ad", StringComparison.Ordinal))
        );
        ads.Answer = AdAnswer.Closed;
        Assert.Equal(ResponseState.NotEnoughResource, Pay(new AdToken(1)));
        // A player without ads gets the reward for free.
        Assert.Equal(ResponseState.Success, Pay(new InterstitialAdToken(1)));
        game.Services.Get<IInternalStatsProvider>().SetAdTokenAmount(0);
        ads.Answer = AdAnswer.Failed;
        Assert.Equal(ResponseState.NotEnoughResource, Pay(new InterstitialAdToken(1)));
        Assert.Equal(ResponseState.NotEnoughResource, Pay(new Cash(1_000_000)));
        // An ad that does not appear is cancelled after five seconds.
        ads.NeverComes = true;
        Assert.Equal(ResponseState.NotEnoughResource, Pay(new AdToken(1)));
        Assert.NoErrors(game.Errors);

        ResponseState Pay(IResource resource)
        {
            var payment = payments.TryPay(new ResourcePrice([resource]), new(new("Anywhere"), new("Test", "")));
            for (var i = 0; i < 330 && !payment.IsCompleted; i++)
                game.Update();
            Assert.True(payment.IsCompleted);
            return payment.Result.ResponseState;
        }
    }

    [Theory]
    [InlineData(ShowAdResult.Success, true, true, "before shown earned closed")]
    [InlineData(ShowAdResult.NotReady, true, false, "before NotReady")]
    [InlineData(ShowAdResult.NotInitialized, false, true, "before NotInitialized")]
    [InlineData(ShowAdResult.Throttled, true, true, "before Throttled")]
    public void Developers_choose_what_becomes_of_ads(ShowAdResult answer, bool isInitialized, bool isReady, string told)
    {
        var ads = new MockAdsProvider(answer);
        ads.Initialize(null);
        var heard = new List<string>();
        var result = ads.ShowRewarded(
            new()
            {
                OnPreShow = () => heard.Add("before"),
                OnShow = _ => heard.Add("shown"),
                OnComplete = _ => heard.Add("earned"),
                OnClose = _ => heard.Add("closed"),
                OnFail = (_, reason) => heard.Add(reason),
            },
            new("Anywhere")
        );
        Assert.Equal((answer, isInitialized, isReady, told), (result, ads.IsInitialized, ads.IsRewardedReady, string.Join(' ', heard)));
    }

    [Fact]
    public void The_diary_tells_what_has_changed_and_no_more()
    {
        var page = new Sink();
        var diary = new ReportDiary(page);
        Write("GameLoaded", cash: 0, hero: "Zidavo");
        Write("PlayerDead", cash: 0, hero: "Zidavo");
        Write("PuzzleCompleted", cash: 50, hero: "Zidavo", ("PuzzleId", "LostHead"), ("Sample", 3));
        Write("PlayerDead", cash: 0, hero: "Vezi");
        Assert.Equal(
            [
                "GameLoaded SelectedHero Zidavo",
                "PlayerDead",
                "PuzzleCompleted PuzzleId LostHead, CashBalance 50",
                "PlayerDead CashBalance 0, SelectedHero Vezi",
            ],
            page.Sent.Select(sent =>
                $"{sent.Name} {string.Join(", ", sent.Fields.Select(field => $"{field.Key} {field.Value}"))}".TrimEnd()
            )
        );

        void Write(string name, int cash, string hero, params (string Key, object? Value)[] own) =>
            diary.Write(
                name,
                own.ToDictionary(field => field.Key, field => field.Value),
                new Dictionary<string, object?>
                {
                    ["InGameTime"] = page.Sent.Count,
                    ["CashBalance"] = cash,
                    ["SelectedHero"] = hero,
                }
            );
    }

    [Theory]
    [InlineData("us", 1, "Chatter", true)] // by country, in any case
    [InlineData("us", 1, "chatter", false)]
    [InlineData("FR", 1, "Chatter", false)]
    [InlineData("FR", 3, "Noise", true)] // by sample
    [InlineData("FR", 3, "Chatter", false)]
    public void Some_events_are_not_reported_from_everyone(string country, int sample, string name, bool isExcluded)
    {
        var filter = new ProductEventFilter(
            new Player(country, sample),
            new Player(country, sample),
            new()
            {
                Tier2 = new() { ExcludeCountries = ["US"], ExcludedAnalyticEvents = ["Chatter"] },
                Tier3 = new() { ExcludeUserSamples = [3], ExcludedAnalyticEvents = ["Noise"] },
            }
        );
        Assert.Equal(isExcluded, filter.IsExcluded(name));
    }

    private sealed class Sink : IEventSink
    {
        public List<(string Name, IReadOnlyDictionary<string, object?> Fields)> Sent { get; } = [];
        public (string Name, IReadOnlyDictionary<string, object?> Fields) Last => Sent[^1];

        public void Send(string name, IReadOnlyDictionary<string, object?> fields) => Sent.Add((name, fields));

        public void Set(string name, string value) { }
    }

    private sealed class SomeAds : IAds
    {
        public AdAnswer Answer { get; set; }
        public bool NeverComes { get; set; }
        public bool IsShowing => false;

        public bool IsReady(AdKind kind) => true;

        public Task<bool> Load(AdKind kind) => Task.FromResult(true);

        public Task<AdAnswer> Show(AdKind kind, string placement, AdNews news)
        {
            if (NeverComes)
                return new TaskCompletionSource<AdAnswer>().Task;
            news.OnDisplayed?.Invoke();
            return Task.FromResult(Answer);
        }

        public void HideBanner() { }
    }

    private sealed class Player(string country, int sample) : IUserSampleProvider, IDeviceSettingsProvider
    {
        public UserSampleId Get() => new(sample);

        public string GetDeviceLocaleCountryCode() => country;

        public string GetDeviceId() => "";

        public ApplicationStoreName GetApplicationStore() => default;

        public string GetDeviceLocaleLanguageCode() => "";

        public InputType GetInputType() => default;
    }
}
