/*
 * Runs a quiz from the first question to a confirmed house. Enable pauses the game and starts a
 * session; each answer goes to the session, which decides whether another question or the result
 * follows. The result preselects the suggested house, a click on a crest replaces it, and only
 * Confirm hands the choice to the selection service. The session and the picked house hold the
 * progress and are emptied on Disable, so that nothing carries over to the next opening.
 */
namespace Korrin.UI.ViewMediators;

/// Asks the player some questions and suggests the house that fits the answers. The player may choose another one. The game is paused
/// meanwhile.
public sealed class HouseTestScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IHouseSelectionService houseSelectionService,
    HouseSetConfiguration houseSetConfiguration,
    IAssetDatabase assetDatabase,
    IPauseService pauseService
) : IViewMediator, INeedInitialize
{
    private HouseTestScreenViewModel _viewModel = null!;
    private HouseTestSession? _session;
    private HouseId? _pickedHouse;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<HouseTestScreenViewModel>(this);
        _viewModel.ConfirmAction.AddListener(Confirm);
    }

    public void Enable()
    {
        _viewModel.Show.Execute(null);
        pauseService.RequestPause(GetType());
        StartTest();
    }

    public void Disable()
    {
        // With both fields empty, a late click on an answer or on confirm does nothing.
        _session = null;
        _pickedHouse = null;
        pauseService.ReleasePauseRequest(GetType());
    }

    private void StartTest()
    {
        _session = houseSelectionService.StartTest();
        _pickedHouse = null;
        ShowCurrentQuestion(_session);
    }

    private void ShowCurrentQuestion(HouseTestSession session)
    {
        // Callers pass a session that has just started or is not finished, so a current question
        // is expected here.
        var question = session.CurrentQuestion!;
        _viewModel.ScreenState.Value = HouseTestScreenState.Question;
        _viewModel.QuestionTitle.Value = question.Title;
        _viewModel.QuestionProgress.Value = (session.CurrentQuestionNumber, session.QuestionCount);
        // Each button carries the position of its answer in the question's list, which is what the
        // session takes.
        _viewModel.Answers.Value =
        [
            .. question.Answers.Select(
                (answer, index) =>
                    new HouseTestAnswerData(answer.Text.ToString()!, GetSprite(answer.ImageAssetId), () => OnAnswerClicked(index))
            ),
        ];
    }

    private void OnAnswerClicked(int index)
    {
        if (_session is not { IsFinished: false } session)
            return;
        session.Answer(index);
        if (session.IsFinished)
            ShowResult(session.GetResult());
        else
            ShowCurrentQuestion(session);
    }

    private void ShowResult(HouseId result)
    {
        _viewModel.ScreenState.Value = HouseTestScreenState.Result;
        _viewModel.Houses.Value =
        [
            .. houseSetConfiguration.ConfigSet.Select(house => new HouseCrestData(
                GetSprite(house.CrestIconAssetId),
                house.Id == result,
                () => PickHouse(house.Id)
            )),
        ];
        // Takes the same path as a click on a crest, so the texts and the index are filled and
        // Confirm works without a choice by the player. Analytics gets this selection as well.
        PickHouse(result);
    }

    private void PickHouse(HouseId houseId)
    {
        Analytics.HousesTestHouseChange(houseId);
        _pickedHouse = houseId;
        var house = houseSetConfiguration.GetConfig(houseId);
        _viewModel.ResultHouseName.Value = house.DisplayName;
        _viewModel.ResultHouseText.Value = house.Description;
        _viewModel.ResultHouseCrest.Value = GetSprite(house.CrestIconAssetId);
        // The position in ConfigSet, which is the order in which ShowResult lists the crests: the
        // third house gives 2.
        _viewModel.SelectedHouseIndex.Value = houseSetConfiguration.ConfigSet.ToList().IndexOf(house);
    }

    private void Confirm()
    {
        if (_pickedHouse is not { } house)
            return;
        Analytics.HousesTestHouseConfirmed(house);
        houseSelectionService.SelectHouse(house);
        _viewModel.Hide.Execute(null);
    }

    private Sprite? GetSprite(SpriteAssetId id) => assetDatabase.TryGetSprite(id, out var sprite) ? sprite : null;
}
