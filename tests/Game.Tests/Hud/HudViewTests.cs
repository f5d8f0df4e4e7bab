using Korrin.Tests.UI;

namespace Korrin.Tests.Hud;

/// Windows of the HUD with models filled by hand.
public sealed class HudViewTests : IDisposable
{
    private readonly Interface _interface = new();

    private IWindowProvider Windows => _interface.Get<IWindowProvider>();

    public void Dispose() => _interface.Dispose();

    [Theory]
    [InlineData(42.1f, "43")]
    [InlineData(5.2f, "6")]
    [InlineData(5, "5.00")]
    [InlineData(0.256f, "0.26")]
    [InlineData(0, "0.00")]
    public void A_clock_shows_hundredths_when_they_matter(float seconds, string shown)
    {
        Span<char> text = stackalloc char[16];
        Assert.Equal(shown, text[..TimerPopupView.Write(seconds, 5, text)].ToString());
    }

    [Theory]
    [InlineData("en", ": Missed")]
    [InlineData("fr", " : Raté")]
    public void A_message_stands_behind_its_speakers_name_and_the_colon_of_the_language(string language, string shown)
    {
        Texts.Language = language;
        var popup = Windows.GetPopup<DialoguePopupViewModel>(asSingle: true);
        popup.Show.Execute(null);
        popup.ShowMessage.Execute(new("people/Otti", "hud/Miss", 5));
        Assert.EndsWith(shown, _interface.Installer.PopupsParent.Find<DialoguePopupView>(In.Children)!.Message.Text);
    }

    [Fact]
    public void A_line_is_typed_shown_whole_when_one_is_in_a_hurry_and_then_gone_on_from()
    {
        var screen = Windows.GetScreen<ConversationScreenViewModel>();
        var asked = 0;
        screen.RequestNextAction.AddListener(() => asked++);
        screen.TypingDelay.Value = 0.02f;
        screen.WaitingTime.Value = 60;
        screen.Show.Execute(null);
        var view = _interface.Installer.ScreensParent.Find<ConversationScreenView>(In.Children)!;
        screen.ShowDialog.Execute(new("hud/Miss", "revive/Text", false));
        _interface.Update(0.2f);
        Assert.Contains("<alpha=#00>", view.DialogMessageLabel.Text);

        view.SkipDialogButton.Click();
        Assert.Equal((Texts.Get("revive/Text"), 0), (view.DialogMessageLabel.Text, asked));
        _interface.Update(0.5f);
        view.SkipDialogButton.Click();
        Assert.Equal(1, asked);
    }

    [Fact]
    public void A_health_bar_keeps_its_own_colours_when_a_blow_ends_its_appearance()
    {
        var screen = Windows.GetScreen<BattleScreenViewModel>();
        screen.Show.Execute(null);
        var card = new HeroSquadMemberViewModel
        {
            HealthBarConfiguration = { Value = Assets.Load<HealthBarSettings>("Settings/HealthBars").Player },
            Health = { Value = 1 },
        };
        card.IsVisible.Value = true;
        screen.HeroSquadViewModel.Members.Add(card);
        var bar = _interface.Installer.ScreensParent.Find<HeroSquadMemberView>(In.AllChildren)!.Health;
        _interface.Update(0.1f);
        card.Health.Value = 0.5f;
        _interface.Update(1);
        Assert.Equal(Color.White, bar.Color);
        Assert.Equal(0.5f, bar.HealthFill, 0.01f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Hits_of_a_series_are_seen_whenever_they_are_allowed(bool isAllowedFirst)
    {
        var screen = Windows.GetScreen<BattleScreenViewModel>();
        screen.Show.Execute(null);
        var view = _interface.Installer.ScreensParent.Find<HitsDamageView>(In.AllChildren)!;
        Assert.Equal((0, false), (view.Group.Alpha, view.Items.IsLit(0)));

        var hits = screen.HitsDamageViewModel;
        hits.CanShow.Value = isAllowedFirst;
        hits.MaxItemsCount.OnNext(3);
        hits.CurrentItemIndex.OnNext(0);
        hits.DamageMultiplier.OnNext(1.5f);
        Assert.Equal(isAllowedFirst, view.Items.IsLit(0));
        hits.CanShow.Value = true;
        Assert.Equal((1, 3, true), (view.Group.Alpha, view.Items.Count, view.Items.IsLit(0)));
        _interface.Update(1);
        Assert.Equal("x1.5", view.DamageMultiplierLabel.Label.Text);
    }

    [Fact]
    public void What_was_paid_out_is_told_once_for_each_flight_also_when_nobody_sees_it()
    {
        var flights = Windows.GetPopup<MoveResourcePopupViewModel>(true);
        var from = new SceneObject("From").Transform;
        var to = new SceneObject("To").Transform;
        var told = new List<string>();
        Fly(5, "hidden");
        flights.Show.Execute(null);
        Fly(100, "first");
        Fly(1, "second");
        Assert.True(flights.IsResourceMoving);
        _interface.Update(4);
        Assert.Equal(["first", "hidden", "second"], told.Order());
        Assert.False(flights.IsResourceMoving);

        void Fly(int amount, string name) =>
            flights.MoveResources.Execute(
                new()
                {
                    Amount = amount,
                    SourcePoint = from,
                    TargetPoint = to,
                },
                () => told.Add(name)
            );
    }

    [Fact]
    public void Texts_of_a_fight_are_used_again_and_go_away_from_who_struck()
    {
        var text = new DamageCombatMessageViewModel();
        var view = Show<DamageCombatMessageView>(text);
        var look = Assets
            .Load<CombatMessagesViewSettings>("Settings/CombatMessages")
            .FindViewInfo(new(CombatMessageType.Damage, UnitTeam.Player));
        text.Setup.Execute(look, -25, Vector3.Zero, Vector3.Forward);
        text.Move.Execute();
        Assert.Equal(("-25", false), (view.Label.Text, text.IsPooled));
        _interface.Update(2);
        Assert.Equal((true, false), (text.IsPooled, view.SceneObject.IsActive));
        Assert.NoErrors(_interface.Errors);
    }

    private T Show<T>(CombatMessageViewModel text)
        where T : SceneComponent
    {
        var popup = Windows.GetPopup<CombatMessagesViewModel>(asSingle: true);
        popup.Show.Execute(null);
        popup.Items.Add(text);
        return _interface.Installer.PopupsParent.Find<T>(In.AllChildren)!;
    }

    [Theory]
    [InlineData(-20)]
    [InlineData(20)]
    public void What_is_behind_waits_at_the_side_however_the_camera_tilts(float tilt)
    {
        var eye = new SceneObject("Eye").Add(new SceneCamera()).Transform;
        eye.Position = Vector3.Up * 2;
        eye.LocalAngles = new(tilt, 0, 0);
        var mark = Mark(new(0.5f, 1, -60), eye);
        Assert.Equal((true, true), (MathF.Abs(mark.Get<UiBox>().Offset.X) > 500, mark.Get<UiBox>().Offset.Y < 0));
        Assert.True(mark.Get<UiBox>().Offset.X > 0, "It is on the right.");
        Assert.NoErrors(_interface.Errors);
    }

    /// The place of a mark shows in which direction to turn. A small turn never makes it jump, except where both directions are equally
    /// far.
    [Theory]
    [InlineData(-25)]
    [InlineData(0)]
    [InlineData(25)]
    public void A_mark_tells_which_way_to_turn_and_goes_there_steadily(float tilt)
    {
        var eye = new SceneObject("Eye").Add(new SceneCamera()).Transform;
        eye.LocalAngles = new(tilt, 0, 0);
        Receding.Pace = HeroPace.Busy; // else marks climb over the hero's head
        var mark = Mark(Vector3.UnitZ, eye);
        var wrong = new List<string>();
        const int MostAStep = 110;
        for (var height = -88; height <= 88; height += 4)
        for (var side = -1; side <= 1; side += 2)
        {
            var before = PlaceAt(0, height);
            for (var turn = 2; turn < 170; turn += 2)
            {
                var place = PlaceAt(turn * side, height);
                if (place.X * side < (turn > 50 && Math.Abs(height) < 50 ? 450 : 0) || Vector2.Distance(before, place) > MostAStep)
                    wrong.Add($"{turn * side} {height}: {before} to {place}");
                before = place;
            }
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count}\n{string.Join('\n', wrong.Take(40))}");

        Vector2 PlaceAt(float turn, float height)
        {
            var way = Vector3.Transform(
                Vector3.UnitZ * 300,
                Quaternion.CreateFromYawPitchRoll(float.Radians(turn), float.Radians(-height), 0)
            );
            mark.ViewModel!.Target.Value!.Position = way;
            _interface.Update(0.2f);
            return mark.Get<UiBox>().Offset;
        }
    }

    [Theory]
    [InlineData(0.4f)]
    [InlineData(-0.4f)]
    public void What_is_at_the_heros_heels_waits_below(float beforeCamera)
    {
        new SceneObject("Eye").Add(new SceneCamera()).Transform.Position = Vector3.Up;
        var hero = new SceneObject("Hero").Transform;
        hero.Position = new(0, 0, 3.5f);
        var place = Mark(new(0.1f, 2, beforeCamera), hero).Get<UiBox>().Offset;
        Assert.Equal((true, true), (MathF.Abs(place.X) < 60, place.Y < -300));
    }

    [Fact]
    public void No_mark_lies_on_the_buttons_above()
    {
        var eye = new SceneObject("Eye").Add(new SceneCamera()).Transform;
        for (var tilt = 0; tilt < 60; tilt += 4)
        {
            eye.LocalAngles = new(tilt, 0, 0);
            Assert.InRange(Mark(new(0, 0, 300), eye).Get<UiBox>().Offset.Y, -540, 540 - 150);
        }
    }

    [Theory]
    [InlineData(-430, -450)]
    [InlineData(330, 320)]
    public void No_mark_lies_on_what_is_read_at_any_time(float frameAt, float targetAt)
    {
        _ = new SceneObject("Eye").Add(new SceneCamera());
        var hero = new SceneObject("Hero").Transform;
        hero.Position = Vector3.Right * 300;
        var unitsAMetre = Mark(new(0, 10, 100), hero).Get<UiBox>().Offset.Y / 10;
        var frame = Read(frameAt);
        var mark = Mark(new(0, targetAt / unitsAMetre, 100), hero);
        Assert.InRange(MathF.Abs(mark.Get<UiBox>().Offset.Y - frameAt), frame.Size.Y / 2 + 35, 160);
    }

    [Fact]
    public void A_mark_that_makes_way_for_another_lies_on_nothing_that_is_read()
    {
        var eye = new SceneObject("Eye").Add(new SceneCamera()).Transform;
        var first = Mark(new(-60, 0, -20), eye).Get<UiBox>();
        var title = Read(first.Offset.Y - 120);
        title.Size = new(1900, 80);
        var second = Mark(new(-90, 0, -30), eye).Get<UiBox>();
        var third = Mark(new(-120, 0, -40), eye).Get<UiBox>();
        _interface.Update(1);
        var places = new[] { first.Offset.Y, second.Offset.Y, third.Offset.Y }.Order().ToArray();
        Assert.True(places[0] > title.Offset.Y + title.Size.Y / 2 + 35, string.Join(' ', places));
        Assert.True(places[1] - places[0] > 80 && places[2] - places[1] > 80, string.Join(' ', places));
    }

    [Fact]
    public void News_that_comes_once_more_also_stands_below_the_names_of_foes()
    {
        var hints = Windows.GetPopup<HintsPopupViewModel>(asSingle: true);
        hints.Show.Execute(null);
        var first = new GlobalHintViewModel();
        hints.GlobalHints.Add(first);
        _interface.Update(0.1f);
        hints.GlobalHints.Remove(first);
        var name = Read(400);
        _interface.Update(0.1f);
        hints.GlobalHints.Add(new());
        _interface.Update(0.1f);
        var news = _interface.Installer.PopupsParent.Find<GlobalHintView>(In.Children)!.Get<UiBox>();
        Assert.InRange(news.ScreenArea.Max.Y, 0, name.ScreenArea.Min.Y);
    }

    private UiBox Read(float height)
    {
        var frame = new SceneObject("Frame", _interface.Installer.PopupsParent.Transform).Add(
            new UiBox { Size = new(900, 80), Offset = new(0, height) }
        );
        frame.Add(new ReadInPeace());
        return frame;
    }

    [Fact]
    public void Marks_on_one_line_stand_above_each_other_the_farther_one_higher()
    {
        var eye = new SceneObject("Eye").Add(new SceneCamera()).Transform;
        var far = Mark(new(0, 0, 376), eye);
        var near = Mark(new(0, 0, 276), eye);
        var aside = Mark(new(100, 0, 276), eye);
        _interface.Update(2);
        Assert.InRange(HeightOf(far) - HeightOf(near), 80, 120);
        Assert.InRange(HeightOf(aside) - HeightOf(near), -40, 40);
        Assert.All([far, near, aside], mark => Assert.True(mark.DistanceLabel.SceneObject.IsActive));
        Assert.NoErrors(_interface.Errors);

        static float HeightOf(IndicatorView mark) => mark.Get<UiBox>().Offset.Y;
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void Marks_that_wait_at_one_side_stand_apart(bool firstLeads, bool secondLeads)
    {
        var eye = new SceneObject("Eye").Add(new SceneCamera()).Transform;
        var first = Mark(new(-60, 0, -20), eye, firstLeads);
        var second = Mark(new(-90, 0, -30), eye, secondLeads);
        var third = Mark(new(-120, 0, -40), eye);
        _interface.Update(1);
        Assert.InRange(Apart(first, second), 80, 250);
        Assert.InRange(Apart(first, third), 80, 250);
        Assert.InRange(Apart(second, third), 80, 250);

        static float Apart(IndicatorView one, IndicatorView other) => Vector2.Distance(one.Get<UiBox>().Offset, other.Get<UiBox>().Offset);
    }

    private IndicatorView Mark(Vector3 at, Transform hero, bool leads = false)
    {
        var marks = Windows.GetPopup<IndicatorsPopupViewModel>(asSingle: true);
        marks.Show.Execute(null);
        var target = new SceneObject("Target").Transform;
        target.Position = at;
        marks.Indicators.Add(
            new()
            {
                Target = { Value = target },
                Leads = leads,
                PlayerTransform = { Value = hero },
                ShowArrow = { Value = true },
                ShowDistance = { Value = true },
                ShowDistanceOffScreen = true,
                ShowIconOffscreen = true,
            }
        );
        _interface.Update(1);
        return _interface.Installer.PopupsParent.FindAll<IndicatorView>(In.Children).Single(mark => mark.ViewModel!.Target.Value == target);
    }
}
