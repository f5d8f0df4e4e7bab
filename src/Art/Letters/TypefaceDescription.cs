namespace Art.Letters;

/// The contents of `assets/typeface.json`: letters as paths, letters with the same shape as others, and marks.
internal sealed record TypefaceDescription(Dictionary<string, string> Letters, Dictionary<string, string> Same, MarkDescription[] Marks)
{
    public Dictionary<char, Sketch> Draw()
    {
        var sketches = Letters.ToDictionary(letter => letter.Key[0], letter => PathReader.Read(letter.Value));
        foreach (var (copies, originals) in Same)
        {
            foreach (var (copy, original) in copies.Zip(originals))
            {
                sketches[copy] = sketches[original];
            }
        }

        foreach (var mark in Marks)
        {
            var sketch = PathReader.Read(mark.Path);
            foreach (var (letter, original) in mark.Letters.Zip(mark.Bases))
            {
                sketches[letter] = mark.On(sketches[original], sketch, char.IsUpper(letter));
            }
        }

        return sketches;
    }
}

/// A mark, the letters that it makes, and their base letters in the same order.
internal sealed record MarkDescription(string Path, string Letters, string Bases, bool Below = false)
{
    public Sketch On(Sketch letter, Sketch mark, bool isCapital)
    {
        var height =
            Below ? 0
            : isCapital ? Font.CapHeight
            : Typeface.XHeight;
        var middle = (letter.Min.X + letter.Max.X - mark.Min.X - mark.Max.X) / 2;
        return letter.With(mark, new Vector2(middle, height));
    }
}
