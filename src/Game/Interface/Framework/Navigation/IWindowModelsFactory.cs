namespace Korrin.UI;

/// Makes the models of windows. A model that was once made as single is returned to every later caller.
public interface IWindowModelsFactory
{
    TModel Build<TModel>(bool asSingle)
        where TModel : class, IWindowViewModelBase;
}
