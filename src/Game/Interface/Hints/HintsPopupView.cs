namespace Korrin.UI;

public sealed class HintsPopupView : PopupViewBase<HintsPopupViewModel>
{
    /// How far cash floats aside, and how far from the purse it begins.
    private const float OffsetScale = 40;

    /// Seconds in which news fades out when a speech bubble needs the place.
    private const float GiveWay = 0.2f;

    /// Units between news and the frames above it.
    private const float Gap = 12;

    /// Where the hero is most of the time, from the middle of the screen: remarks by passers-by do not cover this area.
    private static readonly Rect Hero = new(new(-230, -330), new(110, 130));

    private readonly Stack<LocalHintView> _hints = [];
    private readonly Stack<LocalHintView> _cash = [];
    private readonly List<WorldSpeechBubbleView> _bubbles = [];
    private readonly List<Rect> _taken = [];
    private readonly List<GlobalHintView> _news = [];
    private float _newsAlpha = 1;
    private float _newsHeight;

    /// Whether the last cash was collected in the street: then it is hidden while a window pauses the game.
    private bool _isCashFromStreet;

    public required Transform GlobalHintsParent { get; init; }
    public required Transform BubblesParent { get; init; }

    /// The template of all hints except those for cash. It is inactive, and its copies are placed beside it.
    public required LocalHintView HintTemplate { get; init; }

    /// The template of hints for collected cash. All of them are shown and hidden with the purse.
    public required LocalHintView CashTemplate { get; init; }
    public required Transform CashPoint { get; init; }

    private List<GlobalHintView> News
    {
        get
        {
            _news.Clear();
            if (_newsAlpha > 0)
                GlobalHintsParent.FindAll(In.Children, _news);
            return _news;
        }
    }

    private FreeRoom Room => field ??= new(BubblesParent.Get<UiBox>(), GlobalHintsParent);

    protected override void OnCreated() => _newsHeight = GlobalHintsParent.Get<UiBox>().Offset.Y;

    protected override void OnBind(HintsPopupViewModel model)
    {
        ShowEach(model.GlobalHints, GlobalHintsParent);
        ShowEach(model.Badges, BubblesParent);
        ShowEach(model.Bubbles, BubblesParent);
        Obey(model.ShowHint, ShowHint);
        Obey(model.ShowCash, ShowCash);
    }

    /// Speech bubbles and news are hidden while the game is paused, and while a window in the world is being read.
    protected override void OnFrame()
    {
        var alpha = Clock.Scale > 0 ? 1 : 0;
        BubblesParent.Get<UiGroup>().Alpha = ViewModel!.IsWorldQuiet ? 0 : alpha;
        ViewModel.Speech.Clear();
        foreach (var bubble in BubblesParent.FindAll(In.Children, _bubbles))
            if (!ViewModel.IsWorldQuiet && bubble.Get<UiGroup>().Alpha > 0)
                ViewModel.Speech.Add(AreaOf(bubble));
        PlaceNews();
        _newsAlpha = float.MoveTowards(_newsAlpha, ViewModel.IsTalkWatched || IsNewsOverSpeech() ? 0 : 1, Clock.RealDelta / GiveWay);
        GlobalHintsParent.Get<UiGroup>().Alpha = ViewModel.IsWorldQuiet ? 0 : alpha * _newsAlpha;
        CashTemplate.Get<UiGroup>(In.Parents).Alpha = ViewModel.AreWindowsAway || alpha == 0 && _isCashFromStreet ? 0 : 1;
    }

    /// The areas that a bubble must not cover, in the space of the bubbles: fixed frames and boards, news, older bubbles, and the speaker's
    /// body.
    public IReadOnlyList<Rect> TakenFor(WorldSpeechBubbleView bubble, Rect? speaker = null)
    {
        _taken.Clear();
        _taken.AddRange(Room.Frames);
        _taken.AddRange(Room.Boards);
        foreach (var news in News)
            if (BubblesParent.Get<UiBox>().TryToLocal(AreaOf(news), out var area))
                _taken.Add(area);
        if (bubble.ViewModel is { IsByTheWay: true })
            _taken.Add(Hero);
        if (speaker is { } body)
            _taken.Add(body);
        return AddSpeechBefore(bubble);
    }

    /// Adds the areas of news, in pixels.
    public void AddNews(List<Rect> taken)
    {
        foreach (var news in News)
            taken.Add(AreaOf(news));
    }

    /// The older bubbles only, which a bubble must not cover even when there is no other room.
    public IReadOnlyList<Rect> SpeechBefore(WorldSpeechBubbleView bubble)
    {
        _taken.Clear();
        return AddSpeechBefore(bubble);
    }

    private List<Rect> AddSpeechBefore(WorldSpeechBubbleView bubble)
    {
        foreach (var other in _bubbles.TakeWhile(other => other != bubble))
            if (other is { IsAlive: true, IsRead: true })
                _taken.Add(other.Area);
        return _taken;
    }

    /// News stands high on the screen, above the fight, but below the names of strong enemies. Frames that begin below the news' own place
    /// do not move it.
    private void PlaceNews()
    {
        var news = GlobalHintsParent.Get<UiBox>();
        var space = BubblesParent.Get<UiBox>();
        var height = _newsHeight;
        foreach (var area in Room.Frames.InTurn())
            if (
                area.Max.Y > space.Area.Max.Y + _newsHeight - news.Size.Y
                && area.Min.X < news.Offset.X + news.Size.X / 2
                && area.Max.X > news.Offset.X - news.Size.X / 2
            )
                height = MathF.Min(height, area.Min.Y - space.Area.Max.Y - Gap);
        news.Offset = new(news.Offset.X, height);
    }

    /// True when news and a bubble overlap. The bubble takes precedence, because the task is shown in its corner, too.
    private bool IsNewsOverSpeech()
    {
        foreach (var news in GlobalHintsParent.FindAll(In.Children, _news))
        {
            var area = AreaOf(news);
            foreach (var words in ViewModel!.Speech)
                if (area.Overlaps(words))
                    return true;
        }
        return false;
    }

    private static Rect AreaOf(SceneComponent view) => view.Get<UiBox>().ScreenArea;

    private void ShowHint(Vector3 position, string text) => Take(_hints, HintTemplate).ShowHint(position, text, _hints.Push);

    private void ShowCash(int amount)
    {
        _isCashFromStreet = Clock.Scale > 0;
        var drift = new Vector2(Dice.NextSingle(), Dice.NextSingle()) * 2 - Vector2.One;
        Take(_cash, CashTemplate)
            .ShowHint(CashPoint.Position + new Vector3(drift * OffsetScale, 0), $"+{amount}", _cash.Push, drift * OffsetScale);
    }

    private static LocalHintView Take(Stack<LocalHintView> free, LocalHintView template) =>
        free.TryPop(out var view) ? view : template.SceneObject.Copy(template.Transform.Parent).Get<LocalHintView>();
}
