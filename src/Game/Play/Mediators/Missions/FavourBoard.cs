using Korrin.UI;
using Korrin.UI.ViewMediators;

namespace Korrin.World;

/// A side story's note on the board.
public sealed record FavourConfig
{
    public required MissionChainId ChainId { get; init; }
    public required LocalizationId Name { get; init; }
    public required LocalizationId Description { get; init; }

    /// The description after the first mission is done; null keeps the old one.
    public LocalizationId? NextDescription { get; init; }
    public required SpriteAssetId Border { get; init; }
    public required SpriteAssetId Picture { get; init; }
    public required SpriteAssetId Kind { get; init; }
}

/// A board with notes from people who need help. Taking a note starts its side story.
public sealed class FavourBoard : SceneComponent
{
    private const float NewsSeconds = 2.5f;
    private static readonly LocalizationId Waiting = new("favour/Waiting");
    private static readonly TutorialEventId HasRead = new("ReadFavourBoard");

    private ITutorialService _lessons = null!;
    private PointMark _mark = null!;
    private ICondition _invitation = null!;
    private SideMissionSelectionViewMediator _window = null!;
    private IWindowProvider _windowProvider = null!;
    private IQuestChainStatusProvider _statuses = null!;
    private ISideQuestChainsDatabase _chains = null!;
    private SideQuestChainsProgressService _progress = null!;
    private SideQuestsController _jobs = null!;
    private ITriggerService _triggerService = null!;
    private IUiNotificationService _notifications = null!;
    private RewardWords _words = null!;

    public required IReadOnlyList<FavourConfig> Favours { get; init; }

    /// The remark when there are no notes.
    public required LocalizationId NothingToDo { get; init; }

    /// While this holds, a mark leads to the board, until the player has read it once.
    public required IConditionConfig InvitesWhen { get; init; }

    public void Construct(
        SideMissionSelectionViewMediator window,
        IWindowProvider windowProvider,
        IQuestChainStatusProvider statuses,
        ISideQuestChainsDatabase chains,
        SideQuestChainsProgressService progress,
        SideQuestsController jobs,
        ITriggerService triggerService,
        IUiNotificationService notifications,
        RewardWords words,
        ITutorialService lessons,
        IPointsOfInterestStorage points,
        IConditionFactory conditionFactory
    )
    {
        _lessons = lessons;
        _mark = new(points);
        _invitation = conditionFactory.Create(InvitesWhen);
        _window = window;
        _windowProvider = windowProvider;
        _statuses = statuses;
        _chains = chains;
        _progress = progress;
        _jobs = jobs;
        _triggerService = triggerService;
        _notifications = notifications;
        _words = words;
    }

    public void Read()
    {
        _lessons.AddEvent(HasRead);
        _mark.Hide();
        if (_progress.AcceptedChain is { } begun)
        {
            ShowBegun(begun);
            return;
        }
        var open = Favours
            .Where(favour => _statuses.TryGet(favour.ChainId, out var status) && status.CurrentValue == QuestChainStatus.ReadyToAccept)
            .ToList();
        if (open.Count == 0)
        {
            _notifications.ShowNotificationAsync(NothingToDo.ToString()!, default, NewsSeconds).Forget();
            return;
        }
        _window.ResetAllCards();
        foreach (var favour in open)
            _window.AddSideMissionCard(Describe(favour)).Accept.AddListener(_ => _triggerService.Trigger(favour.ChainId));
        _windowProvider.GetPopup<SideMissionSelectionViewModel>(asSingle: true).TryShow.Execute(null);
    }

    protected override void OnStarted()
    {
        _invitation.OnChangeState += Invite;
        Invite(_invitation.IsPassed);
    }

    protected override void OnGone()
    {
        _invitation.OnChangeState -= Invite;
        _invitation.Dispose();
        _mark.Hide();
    }

    private void Invite(bool isWanted)
    {
        if (!isWanted || _lessons.HasEvent(HasRead))
            _mark.Hide();
        else if (!_mark.IsShown)
            _mark.Show(Transform.ToMissionPointOfInterest(IndicatorType.SideReachPoint));
    }

    /// Only one favour can run at a time: to take another one, the player has to put this one off.
    private void ShowBegun(MissionChainId chainId)
    {
        _chains.TryFind(chainId, out var chain);
        var favour = Favours.FirstOrDefault(favour => favour.ChainId == chainId) ?? Favours[0] with { ChainId = chainId };
        var title =
            chain?.TryGetMission(_progress.GetNextMissionNumber(chainId), out var mission) == true
                ? mission.MissionConfig.Title
                : favour.Name;
        _window.ResetAllCards();
        _window
            .AddSideMissionCard(
                Describe(favour with { Name = title, Description = Waiting, NextDescription = null }) with
                {
                    IsRunning = true,
                }
            )
            .Accept.AddListener(_ => _jobs.PutOff());
        _windowProvider.GetPopup<SideMissionSelectionViewModel>(asSingle: true).TryShow.Execute(null);
    }

    /// The favour's data for the window. Endless stories show no progress.
    private ProposedSideMissionChainInfo Describe(FavourConfig favour)
    {
        _chains.TryFind(favour.ChainId, out var chain);
        var next = _progress.GetNextMissionNumber(favour.ChainId);
        var isEndless = chain is not { Type: MissionChainType.Finite };
        var reward = chain?.TryGetMission(next, out var mission) == true ? mission.Reward : new();
        return new()
        {
            Cash = reward.Cash,
            More = _words.Tell(reward.GetContent()),
            ChainId = favour.ChainId,
            ChainLocalizedName = favour.Name,
            ChainLocalizedDescription = next > 1 && favour.NextDescription is { } further ? further : favour.Description,
            BorderSprite = favour.Border,
            ChainSprite = favour.Picture,
            ChainTypeSprite = favour.Kind,
            MissionIndex = next,
            MissionCount = isEndless ? 0 : chain!.Missions.Count,
            Continue = next > 1 && !isEndless,
            Replay = isEndless && next > chain?.Missions.Count,
        };
    }
}
