using Korrin.UI;
using Newtonsoft.Json;

namespace Korrin.World;

public interface IPotionMakingTable
{
    /// The task is cancelled if the recipe is unknown.
    Task<PotionMakingResult> StartPotionMakingAsync(RecipeId recipe, CancellationToken cancellationToken);
}

/// Ingredients lie around a pot, and a book shows which of them belong in it.
public sealed class PotionMakingTable : SceneComponent, IPotionMakingTable
{
    private const float TasteSeconds = 1;
    private const float CheerSeconds = 0.8f;
    private const int Drinks = 6; // the variant of the animation "Use"

    private IPotionMakingConfigurations _potionMakingConfigurations = null!;
    private IPlayerProvider _playerProvider = null!;
    private ICameraLockService _cameraLockService = null!;
    private IUINavigator _uiNavigator = null!;
    private PotionMakingIngredientSet _ingredientSet = null!;
    private PotionMakingMixingProcess _mixingProcess = null!;

    /// Where ingredients fly to.
    public required Transform Pot { get; init; }

    /// Run when an ingredient has landed in the pot.
    public DesignerActions PotActions { get; init; } = new();

    /// Run when the potion can't succeed any more.
    public DesignerActions WrongActions { get; init; } = new();

    /// Run when the potion is ready. Then the cook tastes it.
    public DesignerActions ReadyActions { get; init; } = new();

    /// Where the cook stands; if it is null, the cook stays in place.
    public Transform? Cook { get; init; }

    /// The pages of the recipe, starting with the first.
    public IReadOnlyList<Billboard> Book { get; init; } = [];
    public required IReadOnlyList<Transform> IngredientSlots { get; init; }
    public required Transform CameraLookAtTarget { get; init; }
    public required Transform CameraFollowTarget { get; init; }
    public CameraType CameraType { get; init; } = CameraType.LockCamera;

    /// The layer of the ingredients.
    public Layer IngredientLayer { get; init; } = Layer.Named("TransparentFX");

    /// The recipe that is being made.
    [JsonIgnore]
    public PotionRecipe? Recipe { get; private set; }

    public void Construct(
        IPotionMakingConfigurations potionMakingConfigurations,
        IPotionIngredientConfigurations potionIngredientConfigurations,
        PotionMakingAnimationsConfig animationsConfig,
        IAssetDatabase assetDatabase,
        IGameObjectFactory gameObjectFactory,
        ICameraLockService cameraLockService,
        IUINavigator uiNavigator,
        IPlayerProvider playerProvider
    )
    {
        _playerProvider = playerProvider;
        _potionMakingConfigurations = potionMakingConfigurations;
        _cameraLockService = cameraLockService;
        _uiNavigator = uiNavigator;
        _ingredientSet = new(potionIngredientConfigurations, assetDatabase, gameObjectFactory, IngredientLayer);
        _mixingProcess = new(_ingredientSet, Pot, PotActions, WrongActions, animationsConfig, IngredientLayer);
    }

    public async Task<PotionMakingResult> StartPotionMakingAsync(RecipeId recipe, CancellationToken cancellationToken)
    {
        if (!_potionMakingConfigurations.TryGetRecipe(recipe, out var found))
            return PotionMakingResult.Cancel;
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        _cameraLockService.LockCamera(CameraLookAtTarget, CameraFollowTarget, CameraType);
        var popup = _uiNavigator.Show<PotionMakingPopupViewModel>(asSingle: true);
        popup.Cancel.AddListener(end.Cancel);
        // When a reward closes this screen, the interaction ends too.
        void LeaveWithWindow(IWindowViewModelBase next)
        {
            if (next is BattleScreenViewModel)
                end.Cancel();
        }
        _uiNavigator.OnShowScreen += LeaveWithWindow;
        void Tell() => popup.IsSpoilt.Value = true;
        _mixingProcess.OnSpoilt += Tell;
        try
        {
            for (var i = 0; i < Math.Min(Book.Count, found.RecipeLists.Count); i++)
                Book[i].Sprite = found.RecipeLists[i].Sprite;
            Recipe = found;
            OpenBook(true);
            while (true)
                if (await TryOnePotAsync(found, popup, end.Token) is { } result)
                    return result;
        }
        catch (OperationCanceledException)
        {
            return PotionMakingResult.Cancel;
        }
        finally
        {
            Recipe = null;
            OpenBook(false);
            _mixingProcess.OnSpoilt -= Tell;
            popup.Cancel.RemoveListener(end.Cancel);
            _uiNavigator.OnShowScreen -= LeaveWithWindow;
            _cameraLockService.FreeCamera(isResetPlayerCamera: false); // the camera still looks over the table, which is no view for play
            _uiNavigator.Show<BattleScreenViewModel>();
        }
    }

    private void OpenBook(bool isOpen)
    {
        foreach (var page in Book)
            page.IsOn = isOpen;
    }

    /// Makes one potion; null if the player starts again.
    private async Task<PotionMakingResult?> TryOnePotAsync(
        PotionRecipe recipe,
        PotionMakingPopupViewModel popup,
        CancellationToken cancellationToken
    )
    {
        using var pouredAway = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        popup.Again.AddListener(pouredAway.Cancel);
        popup.IsSpoilt.Value = false;
        _ingredientSet.Setup(recipe.Recipe, IngredientSlots);
        try
        {
            var result = await _mixingProcess.RunAsync(recipe, pouredAway.Token);
            if (result.Response == PotionMakingResponse.Success)
                await TasteAsync(cancellationToken);
            return result;
        }
        catch (OperationCanceledException) when (!cancellationToken.IsCancellationRequested)
        {
            return null;
        }
        finally
        {
            popup.Again.RemoveListener(pouredAway.Cancel);
        }
    }

    /// A cancellation only shortens this: the potion is made.
    private async Task TasteAsync(CancellationToken cancellationToken)
    {
        ReadyActions.Run();
        _playerProvider.Unit?.Animator.SetTrigger("Use", Drinks);
        if (!await Wait.Seconds(TasteSeconds).Unless(cancellationToken))
            return;
        _playerProvider.Unit?.Animator.SetTrigger("Win");
        await Wait.Seconds(CheerSeconds).Unless(cancellationToken);
    }

    /// Ingredients lie there before anybody starts.
    protected override void OnStarted()
    {
        _ingredientSet.Setup([], IngredientSlots);
        OpenBook(false);
    }

    protected override void OnGone() => _ingredientSet?.Clear();
}
