/*
 * Checks that preferences and secrets survive restarts, damaged or missing files, refusing disks
 * and moves to another folder. Open makes a new store on the same path and so plays the part of
 * the next run; the state that passes between runs is only what lies in the test's own folder.
 * Tests that look at errors or at writing in the background go through an EngineHost, and those
 * about who holds a file use FileValues itself. Beside the values file stand files with endings
 * such as .old, .new, .key and .key.copy, which the tests move, damage or block to stage each kind
 * of trouble.
 */
namespace Engine.Tests;

public sealed class PreferenceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>
    /// The folder "player" is not made here: the first save has to create it.
    /// </summary>
    private string FilePath => Path.Combine(_folder, "player", "preferences");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Values_outlive_the_run_and_wrong_kinds_give_the_fallback()
    {
        var store = Open();
        // A stored 0 must come back as 0 and not as the fallback, which is 1 below.
        store.Set("music", 0);
        store.Set("sensitivity", 1.25f);
        store.Set("name", "Zoë \"Z\"\n");
        store.Set("gone", 1);
        store.Remove("gone");

        // The former store is not closed, so each Set must have reached the file by itself.
        store = Open();
        Assert.Equal((0, 1.25f, "Zoë \"Z\"\n"), (store.Get("music", 1), store.Get("sensitivity", 0f), store.Get("name", "")));
        Assert.Equal((7, 7), (store.Get("name", 7), store.Get("gone", 7)));
        Assert.False(store.Has("gone"));
    }

    /// <summary>
    /// The third text still holds JSON with a level in it, but it must count as damaged too: the 9
    /// may not come out.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("00000000\n{\"level\":\"9\"}")]
    public void A_damaged_file_gives_way_to_the_last_good_copy(string damage)
    {
        var store = Open();
        store.Set("level", 1);
        // The second save keeps the first as the last good copy, so the level falls back to 1, not
        // to 2 and not to the fallback 0.
        store.Set("level", 2);
        File.WriteAllText(FilePath, damage);

        store = Open();
        Assert.Equal(1, store.Get("level", 0));
        store.Set("coins", 5);
        Assert.Equal((1, 5), (Open().Get("level", 0), Open().Get("coins", 0)));
        // The damaged text is put aside under its own name, not overwritten by the next save.
        Assert.Equal(damage, File.ReadAllText(FilePath + ".damaged"));
    }

    [Fact]
    public void A_run_that_ended_between_two_files_loses_nothing()
    {
        var store = Open();
        store.Set("level", 1);
        // This is the state in the middle of a save: the old file has been renamed and the new one
        // is not complete, so the value must come from .old.
        File.Move(FilePath, FilePath + ".old");
        File.WriteAllText(FilePath + ".new", "half");
        store = Open();
        Assert.Equal(1, store.Get("level", 0));
        store.Set("level", 2);
        Assert.Equal(2, Open().Get("level", 0));

        // Now the new file is whole but has not got its name yet; it must win over the older copy.
        File.Move(FilePath, FilePath + ".new", overwrite: true);
        Assert.Equal(2, Open().Get("level", 0));
        File.WriteAllText(FilePath + ".new", "half"); // the next run ended while it saved
        // With .new spoilt, 2 can be found only if the open before had already put it under
        // another name.
        Assert.Equal(2, Open().Get("level", 0));
    }

    [Fact]
    public void A_file_that_another_program_holds_for_a_moment_is_waited_for()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Values = new FileValues(FilePath) });
        // A short wait is no trouble to report, so any line in the log fails the test.
        engine.Log.Written += line => Assert.Fail(line.Message);
        engine.Preferences.Set("level", 1);
        Directory.CreateDirectory(FilePath + ".old"); // nothing can get its name
        // The folder in the way goes after 250 ms, while Set below is still trying; Set must
        // therefore wait and try again instead of giving up.
        var release = Task.Delay(250).ContinueWith(_ => Directory.Delete(FilePath + ".old"));
        engine.Preferences.Set("level", 2);
        // Waiting also brings up an exception if the folder could not be deleted.
        release.Wait();
        Assert.Equal((2, StoreTroubles.None), (Open().Get("level", 0), engine.Preferences.Troubles));
    }

    [Fact]
    public void A_disk_that_refuses_is_one_error_and_the_old_file_stays()
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Values = new FileValues(FilePath) });
        var errors = new List<string>();
        engine.Log.Written += line => errors.Add(line.Message);
        engine.Preferences.Set("level", 1);
        Directory.CreateDirectory(FilePath + ".new"); // nothing can be written beside it

        engine.Preferences.Set("level", 2);
        engine.Preferences.Set("level", 3);
        // Two saves fail but only one error is logged, and it names the file. The game goes on
        // with 3 in memory while the disk keeps 1.
        Assert.Contains(FilePath, Assert.Single(errors));
        Assert.Equal((3, 1), (engine.Preferences.Get("level", 0), Open().Get("level", 0)));

        Directory.Delete(FilePath + ".new");
        // A change to another value is enough to bring the level that was refused to the disk as
        // well.
        engine.Preferences.Set("coins", 1);
        Assert.Equal(3, Open().Get("level", 0));
    }

    [Fact]
    public void What_is_written_beside_the_game_is_whole_when_it_ends_and_a_disk_that_refuses_is_asked_again()
    {
        using var values = new FileValues(FilePath) { WritesBeside = true };
        using var engine = new EngineHost(new() { IsVirtual = true, Values = values });
        var errors = new List<string>();
        engine.Log.Written += line => errors.Add(line.Message);
        for (var level = 1; level <= 200; level++)
            engine.Preferences.Set("level", level);
        // With WritesBeside the saves run beside the game, and Dispose returns only when the last
        // value is in the file. The values can be used again afterwards, as the steps below do.
        values.Dispose();
        Assert.Equal(200, Open().Get("level", 0));

        Directory.CreateDirectory(FilePath + ".new");
        // The refusal shows only some time after a Set, so this looks up to 100 times, 10 ms
        // apart. Each look sets a new level, so that there is something to write.
        for (var look = 0; look < 100 && !engine.Preferences.Troubles.HasFlag(StoreTroubles.Refused); look++)
        {
            engine.Preferences.Set("level", 201 + look);
            Thread.Sleep(10);
        }
        Assert.Contains(FilePath, Assert.Single(errors));
        Directory.Delete(FilePath + ".new");
        // CatchUp asks the disk again without a new Set. The last level depends on how many looks
        // it took, so the file is compared with the memory.
        engine.Preferences.CatchUp();
        values.Dispose();
        Assert.Equal((StoreTroubles.None, engine.Preferences.Get("level", 0)), (engine.Preferences.Troubles, Open().Get("level", 0)));
        Assert.Single(errors);
    }

    [Fact]
    public void A_game_behind_a_link_stays_where_the_link_leads()
    {
        if (OperatingSystem.IsWindows())
            return; // only some may make links there
        var real = Path.Combine(_folder, "elsewhere", "game");
        // Only the folder of the target is made; the file that the link leads to does not exist
        // before the first save.
        Directory.CreateDirectory(Path.GetDirectoryName(real)!);
        Directory.CreateDirectory(Path.GetDirectoryName(FilePath)!);
        File.CreateSymbolicLink(FilePath, real);
        var store = Open();
        store.Set("level", 1);
        store.Set("level", 2);
        // A save that renames a new file over the link would replace it by a plain file, and the
        // real one would stay behind.
        Assert.Equal(real, new FileInfo(FilePath).LinkTarget);
        Assert.Equal(2, new PreferenceStore(new FileValues(real)).Get("level", 0));
    }

    [Fact]
    public void Secrets_show_neither_name_nor_value_and_cannot_be_changed()
    {
        Open().Secret.Set("DeviceId", "f00d");
        Open().Secret.Set("Coins", 9999);
        var text = File.ReadAllText(FilePath);
        Assert.DoesNotContain("DeviceId", text);
        Assert.DoesNotContain("f00d", text);
        Assert.Equal(("f00d", 9999), (Open().Secret.Get("DeviceId", ""), Open().Secret.Get("Coins", 0)));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath + ".key"));

        // A store in memory lets the test reach the written texts. The text of "b" is copied over
        // that of "a", and "a" must then give its fallback: a secret is tied to its name and can't
        // be passed off as another.
        var values = new Plain();
        var store = new PreferenceStore(values);
        store.Secret.Set("a", "1");
        store.Secret.Set("b", "2");
        var first = values.Texts.Keys.First();
        var second = values.Texts.Keys.Last();
        values.Texts[first] = values.Texts[second];
        Assert.Equal(("?", "2"), (new PreferenceStore(values).Secret.Get("a", "?"), new PreferenceStore(values).Secret.Get("b", "?")));
    }

    /// <summary>
    /// Without a length the file is deleted, otherwise its content is replaced by that many bytes.
    /// </summary>
    [Theory]
    [InlineData(".key", null)]
    [InlineData(".key", 0)]
    [InlineData(".key", 32)]
    [InlineData(".key.copy", null)]
    [InlineData(".key.copy", 40)]
    public void Secrets_outlive_either_file_of_their_key(string ending, int? length)
    {
        Open().Secret.Set("Coins", 9999);
        if (length is { } left)
            File.WriteAllBytes(FilePath + ending, new byte[left]);
        else
            File.Delete(FilePath + ending);
        Assert.Equal(9999, Open().Secret.Get("Coins", 0));

        // The other file goes now, so the secret can be read only if the open before has restored
        // the first one.
        File.Delete(FilePath + (ending == ".key" ? ".key.copy" : ".key")); // what was lost has been mended since
        Assert.Equal(9999, Open().Secret.Get("Coins", 0));
    }

    [Fact]
    public void Secrets_outlive_the_run_whatever_the_name_of_their_file()
    {
        // A name of 240 letters must work with secrets, while one of 246 is refused on opening,
        // before anything is saved under it.
        var file = Path.Combine(_folder, new string('a', 240));
        new PreferenceStore(new FileValues(file)).Secret.Set("Coins", 1);
        Assert.Equal(1, new PreferenceStore(new FileValues(file)).Secret.Get("Coins", 0));
        Assert.Equal(ValuesFault.Foreign, Assert.Throws<ValuesException>(new FileValues(file + "longer").Open).Fault);
    }

    [Fact]
    public void A_first_start_on_a_full_disk_keeps_its_secrets_as_soon_as_there_is_room()
    {
        var folder = Path.Combine(_folder, "player");
        // A plain file has the name of the folder, so neither the values nor the key can be
        // written. The secret must still be kept in memory.
        File.WriteAllText(folder, ""); // no file can be made below it
        using var engine = new EngineHost(new() { IsVirtual = true, Values = new FileValues(Path.Combine(folder, "values")) });
        engine.Preferences.Secret.Set("Coins", 1);
        Assert.Equal(1, engine.Preferences.Secret.Get("Coins", 0));

        File.Delete(folder);
        // This save has to write the key along with the value, or the new store could not read it.
        engine.Preferences.Secret.Set("Coins", 2);
        Assert.Equal(2, new PreferenceStore(new FileValues(Path.Combine(folder, "values"))).Secret.Get("Coins", 0));
    }

    [Fact]
    public void A_second_game_is_told_that_the_file_is_taken()
    {
        // The first holds the file from Open until Dispose. The second is refused with InUse, and
        // once the block has ended the file can be taken again.
        using (var first = new FileValues(FilePath))
        {
            first.Open();
            Assert.Equal(ValuesFault.InUse, Assert.Throws<ValuesException>(new FileValues(FilePath).Open).Fault);
        }
        using var next = new FileValues(FilePath);
        next.Open();
    }

    [Fact]
    public void A_game_that_is_just_ending_is_waited_for()
    {
        var ending = new FileValues(FilePath);
        ending.Open();
        // The first lets go after 300 ms, so Open below must wait at least that long before it
        // reports the file as taken.
        using var end = new Timer(_ => ending.Dispose(), null, 300, Timeout.Infinite);
        using var next = new FileValues(FilePath);
        next.Open();
    }

    [Theory]
    [InlineData("dear diary")]
    [InlineData("{ \"name\": \"somebody else's\" }")]
    public void What_is_no_saved_game_is_left_alone(string text)
    {
        var file = Path.Combine(_folder, "diary.txt");
        File.WriteAllText(file, text);
        // A file with other content, a folder and an empty name are all refused in the same way.
        foreach (var name in new[] { file, _folder, "" })
            Assert.Equal(ValuesFault.Foreign, Assert.Throws<ValuesException>(new FileValues(name).Open).Fault);
        Assert.Equal(text, File.ReadAllText(file));
        // Nothing may be left beside the text either, such as a key or a copy.
        Assert.Single(Directory.GetFileSystemEntries(_folder));
    }

    [Fact]
    public void What_was_lost_is_told()
    {
        Open().Secret.Set("Coins", 1);
        Assert.Equal(StoreTroubles.None, Open().Troubles);
        // With both the file and its older copy unreadable there is nothing to fall back on: the
        // store starts empty and says Lost, even though the key is still there.
        File.WriteAllText(FilePath, "{");
        File.WriteAllText(FilePath + ".old", "");
        var store = Open();
        Assert.Equal(0, store.Secret.Get("Coins", 0));
        Assert.Equal(StoreTroubles.Lost, store.Troubles);
    }

    /// <summary>
    /// The values of one folder are moved to another, with or without a file of their key, and
    /// perhaps over a game that has its own key. They can be read as soon as either key file comes
    /// along; without one the store is Locked and gives the fallback.
    /// </summary>
    [Theory]
    [InlineData("values", true, false)]
    [InlineData("values values.key", true, true)]
    [InlineData("values values.key.copy", true, true)]
    [InlineData("values", false, false)]
    [InlineData("values values.key", false, true)]
    public void A_game_goes_on_elsewhere_with_either_file_of_its_key(string brought, bool hasGameThere, bool isFound)
    {
        var (here, there) = (Path.Combine(_folder, "here"), Path.Combine(_folder, "there"));
        OpenIn(here).Secret.Set("Coins", 9999);
        Directory.CreateDirectory(there);
        if (hasGameThere)
            OpenIn(there).Secret.Set("Coins", 1);
        // Where a game is there already, its files are replaced only under the names brought, so
        // one key file of each game may lie side by side and the store has to pick the one that
        // fits.
        foreach (var file in brought.Split(' '))
            File.Move(Path.Combine(here, file), Path.Combine(there, file), overwrite: true);

        var store = OpenIn(there);
        Assert.Equal(isFound ? 9999 : 0, store.Secret.Get("Coins", 0));
        Assert.Equal(isFound ? StoreTroubles.None : StoreTroubles.Locked, store.Troubles);
        if (isFound)
            return;

        // A new game is played until the key comes, too.
        store.Secret.Set("Coins", 2);
        Assert.Equal((2, StoreTroubles.None), (OpenIn(there).Secret.Get("Coins", 0), OpenIn(there).Troubles));
        // The 9999 could not be read but was not thrown away: when its key arrives it comes back.
        // The key of the new game is put aside as .kept, and with that one in place the 2 can be
        // read again.
        File.Move(Path.Combine(here, "values.key"), Path.Combine(there, "values.key"), overwrite: true);
        Assert.Equal(9999, OpenIn(there).Secret.Get("Coins", 0));
        File.Move(Path.Combine(there, "values.key.kept"), Path.Combine(there, "values.key"), overwrite: true);
        Assert.Equal(2, OpenIn(there).Secret.Get("Coins", 0));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(32)]
    public void A_key_whose_files_are_both_damaged_is_told(int length)
    {
        Open().Secret.Set("Coins", 1);
        foreach (var ending in new[] { ".key", ".key.copy" })
            File.WriteAllBytes(FilePath + ending, new byte[length]);
        var store = Open();
        Assert.Equal(0, store.Secret.Get("Coins", 0));
        // Locked differs from Lost: the values are still there, only the key to them is missing.
        Assert.Equal(StoreTroubles.Locked, store.Troubles);
    }

    private PreferenceStore Open() => new(new FileValues(FilePath));

    private static PreferenceStore OpenIn(string folder) => new(new FileValues(Path.Combine(folder, "values")));

    /// <summary>
    /// Keeps the texts in memory just as the store hands them over, so that a test can look at them
    /// and exchange them.
    /// </summary>
    private sealed class Plain : IValueStore
    {
        public Dictionary<string, string> Texts { get; } = [];

        public string? Read(string key) => Texts.GetValueOrDefault(key);

        /// <summary>
        /// A null stays as an entry with its key, and Read gives null for it just as for a key that
        /// was never written.
        /// </summary>
        public void Write(string key, string? value) => Texts[key] = value!;

        public void Clear() => Texts.Clear();
    }
}
