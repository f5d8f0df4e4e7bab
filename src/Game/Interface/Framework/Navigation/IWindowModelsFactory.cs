namespace Korrin.UI;

/// Makes the models of windows. What was once made as the only one is what everybody gets from then on.
public interface IWindowModelsFactory
{
    TModel Build<TModel>(bool asSingle)
        where TModel : class, IWindowViewModelBase;
}
