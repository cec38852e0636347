using Engine;

namespace Client.Tests;

public class FieldCheckTests
{
    public sealed class Bell : Component
    {
        public Component hammer = null!;
        public Component? rope;
        public int weight;

        public bool IsHeavy => weight > 10;
    }

    [Fact]
    public void Nothing_authored_turns_nothing_and_nothing_needed_is_left_out()
    {
        var folder = Directory.CreateTempSubdirectory();
        var problems = new List<string>();
        void Listen(LogLine line) => problems.Add(line.Text);
        try
        {
            File.WriteAllText(Path.Combine(folder.FullName, "Bell.txt"), "template Bell\n+ Bell\n  weight: 20\n");
            Assets.Open(folder.FullName);
            Log.Written += Listen;
            ContentCheck.Run(TextWriter.Null);
        }
        finally
        {
            Log.Written -= Listen;
            folder.Delete(true);
        }
        Assert.Contains(problems, problem => problem.EndsWith("'weight' of Bell turns nothing, because no code reads it"));
        Assert.Contains(problems, problem => problem.EndsWith("Bell Bell: its Bell needs 'hammer'"));
        Assert.DoesNotContain(problems, problem => problem.Contains("rope"));
    }
}
