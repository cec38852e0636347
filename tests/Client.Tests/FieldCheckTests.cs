/*
 * Tests the content check on tiny documents. Check writes one to a temporary folder, opens that as
 * the assets, runs ContentCheck and returns the log lines written meanwhile. The tests then look
 * for the problems they expect among those lines.
 */
using Engine;

namespace Client.Tests;

public class FieldCheckTests
{
    public sealed class Bell : Component
    {
        public Component hammer = null!;
        public Component? rope;
        public int weight;

        /// <summary>
        /// Reads weight, but nothing here asks for IsHeavy, and the test expects weight to be
        /// reported as unread all the same.
        /// </summary>
        public bool IsHeavy => weight > 10;
    }

    [Fact]
    public void Nothing_authored_turns_nothing_and_nothing_needed_is_left_out()
    {
        var problems = Check("template Bell\n+ Bell\n  weight: 20\n");
        Assert.Contains(problems, problem => problem.EndsWith("'weight' of Bell turns nothing, because no code reads it"));
        Assert.Contains(problems, problem => problem.EndsWith("Bell Bell: its Bell needs 'hammer'"));
        Assert.DoesNotContain(problems, problem => problem.Contains("rope"));
    }

    [Fact]
    public void All_texts_that_code_asks_for_are_written()
    {
        const string Key = nameof(Torvane.UITextKeys.UI_LABEL_ERROR);
        // The default texts are shared, so the key is missing only while the check runs and is
        // then put back.
        Torvane.DefaultLocale.Texts.Remove(Key, out var text);
        var problems = Check("definition LocalizeDataBase GameLocalize\nlistlocalizeText: [{ KEY: BELL_RINGS, EN: a, TH: a, VN: a, PH: a }]\n");
        Torvane.DefaultLocale.Texts.Add(Key, text!);
        Assert.Contains(problems, problem => problem.EndsWith($"'{Key}' has no English text"));
        // This key is named in the test but not written in the document, whereas BELL_RINGS is
        // written there.
        Assert.Single(problems, problem => problem.Contains("BELL_IS_SILENT"));
        Assert.DoesNotContain(problems, problem => problem.Contains("BELL_RINGS"));
    }

    private static List<string> Check(string document)
    {
        var folder = Directory.CreateTempSubdirectory();
        var problems = new List<string>();
        void Listen(LogLine line) => problems.Add(line.Text);
        try
        {
            File.WriteAllText(Path.Combine(folder.FullName, "Bell.txt"), document);
            Assets.Open(folder.FullName);
            Log.Written += Listen;
            ContentCheck.Run(TextWriter.Null);
        }
        finally
        {
            // Without this, log lines of later tests would still land in this list.
            Log.Written -= Listen;
            folder.Delete(true);
        }
        return problems;
    }
}
