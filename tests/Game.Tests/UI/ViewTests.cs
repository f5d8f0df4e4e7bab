using R3;

namespace Korrin.Tests.UI;

public sealed class ViewTests : IDisposable
{
    private readonly Interface _interface = new();
    private readonly ListView _template;

    public ViewTests()
    {
        var row = new SceneObject("Row") { IsActive = false };
        _interface.Installer.ComponentsConfig.Components.Add(row.Add(new RowView()));
        _template = new SceneObject("List") { IsActive = false }.Add(new ListView());
    }

    public void Dispose() => _interface.Dispose();

    [Fact]
    public void A_view_shows_what_is_there_follows_what_changes_and_forgets_the_model_before()
    {
        var first = new ListModel { Title = { Value = "one" } };
        var second = new ListModel { Title = { Value = "two" } };
        first.Rows.Add(new("a"));
        second.Rows.Add(new("b"));
        var list = _template.SceneObject.Copy(null, _interface.Services).Get<ListView>();

        list.Bind(first);
        first.Rows.Add(new("c"));
        Assert.Equal(["prepared", "one"], list.Told);
        Assert.Equal(["a", "c"], list.Shown);
        list.Unbind();
        first.Title.Value = "late";
        list.Bind(second);

        Assert.Equal(["prepared", "one", "two"], list.Told);
        Assert.Equal(["b"], list.Shown);
    }

    private sealed class Row(string name) : ComponentViewModelBase
    {
        public string Name => name;
    }

    private sealed class RowView : ComponentViewBase<Row>;

    private sealed class ListModel : ComponentViewModelBase
    {
        public ReactiveProperty<string> Title { get; } = new("");
        public ReactiveList<Row> Rows { get; } = new();
    }

    private sealed class ListView : ComponentViewBase<ListModel>
    {
        public List<string> Told { get; } = [];
        public IEnumerable<string> Shown => FindAll<RowView>(In.Children).Select(row => row.ViewModel!.Name);

        protected override void OnPrepared() => Told.Add("prepared");

        protected override void OnBind(ListModel model)
        {
            Follow(model.Title, Told.Add);
            ShowEach(model.Rows, Transform);
        }
    }
}
