/*
 * Runs a test in two phases, questions first and then a choice of house, from state that the view
 * model holds. The view follows the reactive properties, so the code that runs the test only sets
 * values and does not touch the controls. Answers and houses arrive as records with their own
 * click callbacks, and two animated lists turn them into item views. OnPrepared has to build those
 * lists before OnBind, because the bindings hand their Set methods on. Unbinding empties both
 * lists again.
 */
using R3;

namespace Korrin.UI;

public enum HouseTestScreenState
{
    /// <summary>
    /// The starting value. It matches neither root, so both stay hidden until the state moves on.
    /// </summary>
    None,
    Question,
    Result,
}

/// An answer: a term and its picture.
public readonly record struct HouseTestAnswerData(string Text, Sprite? Image, Action? OnClick);

/// <summary>
/// IsSelected sets the frame when the list of houses is set; later changes of the choice come
/// through SelectedHouseIndex.
/// </summary>
public readonly record struct HouseCrestData(Sprite? Crest, bool IsSelected, Action? OnClick);

/// Shows the questions first, then the house that the answers lead to, and then all houses to choose from. Titles and names are terms.
public sealed class HouseTestScreenViewModel : PopupViewModelBase
{
    public ReactiveProperty<HouseTestScreenState> ScreenState { get; } = new();
    public ReactiveProperty<string?> QuestionTitle { get; } = new();
    public ReactiveProperty<(int Current, int Total)> QuestionProgress { get; } = new((1, 1));
    /// <summary>
    /// Assign a new list to change the answers: the property reports a new value, not edits inside
    /// the list that it already holds.
    /// </summary>
    public ReactiveProperty<IReadOnlyList<HouseTestAnswerData>> Answers { get; } = new([]);
    public ReactiveProperty<string?> ResultHouseName { get; } = new();
    public ReactiveProperty<string?> ResultHouseText { get; } = new();
    public ReactiveProperty<Sprite?> ResultHouseCrest { get; } = new();
    public ReactiveProperty<IReadOnlyList<HouseCrestData>> Houses { get; } = new([]);
    /// <summary>
    /// An index into Houses. The starting value -1 equals no index, so applying it takes the frame
    /// off the active items.
    /// </summary>
    public ReactiveProperty<int> SelectedHouseIndex { get; } = new(-1);
    public IActionCommand ConfirmAction { get; } = new ActionCommand();
}

public sealed class HouseTestScreenView : PopupViewBase<HouseTestScreenViewModel>
{
    /// <summary>
    /// Both lists need the prefabs and containers, which are set by initializers, so they are built
    /// in OnPrepared and not in the constructor.
    /// </summary>
    private AnimatedItemList<HouseTestAnswerItemView, HouseTestAnswerData> _answerItems = null!;
    private AnimatedItemList<HouseCrestItemView, HouseCrestData> _houseItems = null!;

    public required SceneObject QuestionRoot { get; init; }
    public required SceneObject ResultRoot { get; init; }
    public required LocalizedLabel QuestionTitle { get; init; }
    public required UpdatableText QuestionProgressText { get; init; }
    public required Transform AnswersContainer { get; init; }
    public required SceneObject AnswerItemPrefab { get; init; }
    public required Picture ResultHouseCrest { get; init; }
    public required LocalizedLabel ResultHouseName { get; init; }
    public required LocalizedLabel ResultHouseText { get; init; }
    public required Transform HousesContainer { get; init; }
    public required SceneObject HouseCrestItemPrefab { get; init; }
    public required Button ConfirmButton { get; init; }

    /// Leaves the test; it can be taken later.
    public required Button CloseButton { get; init; }

    protected override void OnPrepared()
    {
        _answerItems = new(AnswerItemPrefab, AnswersContainer, (item, answer) => item.Setup(answer));
        _houseItems = new(HouseCrestItemPrefab, HousesContainer, (item, house) => item.Setup(house));
    }

    protected override void OnBind(HouseTestScreenViewModel model)
    {
        Follow(
            model.ScreenState,
            state =>
            {
                QuestionRoot.IsActive = state == HouseTestScreenState.Question;
                ResultRoot.IsActive = state == HouseTestScreenState.Result;
            }
        );
        Follow(model.QuestionTitle, title => SetTerm(QuestionTitle, title));
        Follow(model.QuestionProgress, progress => QuestionProgressText.Update(progress.Current, progress.Total));
        Follow(model.Answers, _answerItems.Set);
        Follow(model.ResultHouseName, name => SetTerm(ResultHouseName, name));
        Follow(model.ResultHouseText, text => SetTerm(ResultHouseText, text));
        // A null crest keeps the sprite that is already there, so the picture does not go blank
        // before a result is known.
        Follow(model.ResultHouseCrest, crest => ResultHouseCrest.Sprite = crest ?? ResultHouseCrest.Sprite);
        Follow(model.Houses, _houseItems.Set);
        // Bound after Houses, so that the items exist when the first index is applied. It changes
        // only the frames and does not set the items up again.
        Follow(model.SelectedHouseIndex, selected => _houseItems.ForEachActive((item, index) => item.SetSelected(index == selected)));
        OnClick(ConfirmButton, model.ConfirmAction);
        // Closing goes straight to the popup's Hide command, so ConfirmAction does not run.
        OnClick(CloseButton, () => model.Hide.Execute(null));
    }

    protected override void OnUnbind()
    {
        _answerItems.Clear();
        _houseItems.Clear();
    }

    /// <summary>
    /// A null term leaves the label as it is. To empty a label, null is therefore not enough.
    /// </summary>
    private static void SetTerm(LocalizedLabel label, string? term)
    {
        if (term is not null)
            label.SetTermOrRawText(term);
    }
}

public sealed class HouseTestAnswerItemView : SceneComponent
{
    private Action? _onClick;

    public required Button Button { get; init; }
    public required Picture Image { get; init; }
    public required LocalizedLabel Text { get; init; }

    /// <summary>
    /// Can run again on the same item with another answer: it replaces the picture, the callback,
    /// the text and the keys.
    /// </summary>
    public void Setup(HouseTestAnswerData answer)
    {
        Image.Sprite = answer.Image;
        _onClick = answer.OnClick;
        Text.SetTermOrRawText(answer.Text);
        // The place among the siblings picks the input action: the first child has index 0 and
        // gets Answer1, the third gets Answer3. Other children before the items in the container
        // would shift these numbers, and each name needs a matching input action.
        var action = $"Answer{Transform.SiblingIndex + 1}";
        Button.Get<ButtonFace>().Action = action;
        Button.Get<KeyClick>().Keys = [.. Input.Action(action).Bindings.Select(binding => binding.Key)];
    }

    /// <summary>
    /// Subscribes once and reads _onClick at the moment of the click. Setup can thus swap the
    /// callback without adding a second handler.
    /// </summary>
    protected override void OnCreated() => Button.Clicked += () => _onClick?.Invoke();
}

public sealed class HouseCrestItemView : SceneComponent
{
    private Action? _onClick;

    public required Button Button { get; init; }
    public required Picture CrestImage { get; init; }
    public required SceneObject SelectionFrame { get; init; }

    public void Setup(HouseCrestData house)
    {
        CrestImage.Sprite = house.Crest;
        _onClick = house.OnClick;
        SetSelected(house.IsSelected);
    }

    /// <summary>
    /// Called by Setup for the first state and by the screen whenever the selected index changes.
    /// </summary>
    public void SetSelected(bool isSelected) => SelectionFrame.IsActive = isSelected;

    protected override void OnCreated() => Button.Clicked += () => _onClick?.Invoke();
}
