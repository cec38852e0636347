/*
 * Opens faulty documents and compares the log lines they cause with the expected complaint. Check
 * collects the lines while the documents open and demands that ContentCheck reports the same
 * number. The theory places a good document beside each bad one and loads it afterwards, and the
 * last test gives two documents one address.
 */
using Engine;

/// <summary>Each mistake gives one clear line, and the rest goes on working.</summary>
public sealed class BadDocumentTests : ContentTest
{
    /// <summary>
    /// Returns the lines in the order in which they were logged.
    /// </summary>
    private List<string> Check(params (string Name, string Text)[] documents)
    {
        var lines = new List<string>();
        void Listen(LogLine line) => lines.Add(line.Text);
        Log.Written += Listen;
        try
        {
            Open(documents);
            // Run is evaluated before lines.Count, so a line that it logs itself would be counted
            // too.
            Assert.Equal(ContentCheck.Run(TextWriter.Null), lines.Count);
        }
        finally
        {
            // The event is static; without this, the handler would go on collecting during later
            // tests, even after a failed assertion.
            Log.Written -= Listen;
        }
        return lines;
    }

    [Theory]
    [InlineData("definition SampleItem\nsellPrise: 3", "Bad.txt(2): SampleItem has no field 'sellPrise', did you mean 'sellPrice'?")]
    [InlineData("definition SampleItm\n", "Bad.txt(1): no definition class is called 'SampleItm', did you mean 'SampleItem'?")]
    [InlineData("definition SampleItem\nsellPrice: much", "Bad.txt(2): sellPrice: 'much' is no whole number of this size")]
    [InlineData("definition SampleItem\nweaponType: @Goode", "Bad.txt(2): weaponType: there is no asset 'Goode', did you mean 'Good'?")]
    [InlineData("definition SampleItem\nweaponType: @Good", "Bad.txt(2): weaponType: the asset 'Good' is a SampleItem, no SampleWeaponType")]
    [InlineData("definition SampleItem\ndamage: { min: 1, max", "Bad.txt(2): a bracket is never closed")]
    [InlineData("definition SampleItem\nreforge: [{ price: 3 }", "Bad.txt(2): a bracket is never closed")]
    [InlineData("definition SampleItem\ntitle: \"half", "Bad.txt(2): a quoted text is never closed")]
    [InlineData("definition SampleItem\n  title: a\n sellPrice: 2", "Bad.txt(3): this line stands outside the blocks above it")]
    [InlineData("", "Bad.txt(1): the document is empty")]
    [InlineData("template\n> Child : @Bad", "Bad.txt(2): the template 'Bad' would contain itself")]
    [InlineData("definition SampleItem : @Bad", "Bad.txt(1): 'Bad' is its own base")]
    [InlineData("definition SampleWeaponType : @Good", "Bad.txt(1): the base 'Good' is a SampleItem, no SampleWeaponType")]
    [InlineData("template\n+ SampleMonster\n    body: &Bodi\n> Body\n  + SampleBody",
        "Bad.txt(3): body: no object here is called 'Bodi', did you mean 'Body'?")]
    [InlineData("template\n+ SampleButton\n    onClick: &Bad.Vanish", "Bad.txt(3): onClick: 'Bad' has no public method 'Vanish' that fits here")]
    public void A_mistake_is_told_in_one_line(string text, string complaint)
    {
        var lines = Check(("Bad", text), ("Good", "definition SampleItem\ntitle: fine"));
        // Only the first line is compared, so a mistake may cause further ones as long as
        // ContentCheck counts them.
        Assert.Equal(complaint, lines[0]);
        Assert.Equal("fine", Assets.Load<SampleItem>("Good")!.title);
    }

    /// <summary>
    /// A is given first and keeps the address X, so the complaint names A.txt as its holder.
    /// </summary>
    [Fact]
    public void Two_documents_with_one_address_are_told() =>
        Assert.Contains("belongs to A.txt already", Check(("A", "definition SampleItem\naddress: X"), ("B", "definition SampleItem\naddress: X"))[0]);
}
