namespace Korrin.UI;

public sealed class HintsPopupView : PopupViewBase<HintsPopupViewModel>
{
    /// How far cash floats aside, and how far from the purse it begins.
    private const float OffsetScale = 40;

    /// Seconds in which news gives way to speech.
    private const float GiveWay = 0.2f;

    /// Units between news and what it stands below.
    private const float Gap = 12;

    /// Where the hero is most of the time, from the middle: nobody talks across him by the way.
    private static readonly Rect Hero = new(new(-230, -330), new(110, 130));

    private readonly Stack<LocalHintView> _hints = [];
    private readonly Stack<LocalHintView> _cash = [];
    private readonly List<WorldSpeechBubbleView> _bubbles = [];
    private readonly List<Rect> _taken = [];
    private readonly List<GlobalHintView> _news = [];
    private float _newsAlpha = 1;
    private float _newsHeight;

    /// Whether the last cash came in the street: a window that opens then has nothing to do with it.
    private bool _isCashFromStreet;

    public required Transform GlobalHintsParent { get; init; }
    public required Transform BubblesParent { get; init; }

    /// The template of all hints; it sleeps, and its copies rise beside it.
    public required LocalHintView HintTemplate { get; init; }

    /// The same for cash. All of it comes and goes with the purse.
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

    /// What is said in the world stays unseen while that stands still behind a window, or while a window in the world is read.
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

    /// What a bubble leaves free, where bubbles are: signs that are read at any time, news, whoever began to speak before, and a face.
    public IReadOnlyList<Rect> TakenFor(WorldSpeechBubbleView bubble, Rect? face = null)
    {
        _taken.Clear();
        _taken.AddRange(Room.Frames);
        _taken.AddRange(Room.Boards);
        foreach (var news in News)
            if (BubblesParent.Get<UiBox>().TryToLocal(AreaOf(news), out var area))
                _taken.Add(area);
        if (bubble.ViewModel is { IsByTheWay: true })
            _taken.Add(Hero);
        if (face is { } speaker)
            _taken.Add(speaker);
        return AddSpeechBefore(bubble);
    }

    /// Adds where news is read, in pixels.
    public void AddNews(List<Rect> taken)
    {
        foreach (var news in News)
            taken.Add(AreaOf(news));
    }

    /// What it leaves free even where there is no other room.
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

    /// News stands high, where nobody fights, but below the names of strong foes. What begins below its place leaves it there.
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

    /// True when both are to be read. Speech goes first, because the task stands in its corner too.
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
