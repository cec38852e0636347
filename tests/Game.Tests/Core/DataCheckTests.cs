namespace Core;

public class DataCheckTests : EngineTest
{
    [Theory]
    [InlineData("definition WeaponItem Stick\ndefaultTitle: Stick", "no icon", "no damage", "no type", "no model")]
    [InlineData("definition Skill Shout\nicon: none", "no icon", "no effect")]
    [InlineData("definition SimpleAreaAttackSkill Quake", "no icon", "no area")]
    [InlineData("definition MonsterCharacter Ghost", "must be that of its template", "no health", "no damage", "leaves nothing")]
    [InlineData("definition PlayerCharacter Idler\nid: Other", "must be the id", "no skills", "no health", "no weapon")]
    [InlineData("definition MapInfo Nowhere\nMonsterKeys: [Ghost]", "no scene", "'Ghost' needs")]
    public void WhatCannotDoItsWorkIsRefused(string document, params string[] complaints)
    {
        Directory.CreateDirectory(Engine.Storage.AppFolders.Data);
        File.WriteAllText(Path.Combine(Engine.Storage.AppFolders.Data, "Data.txt"), document);
        Assets.Open(Engine.Storage.AppFolders.Data);
        var lines = new List<string>();
        void Listen(LogLine line) => lines.Add(line.Text);
        Log.Written += Listen;
        ContentCheck.Run(TextWriter.Null);
        Log.Written -= Listen;
        var told = lines.Where(line => line.StartsWith("Data.txt")).ToList();
        Assert.Equal(complaints.Length, told.Count);
        Assert.All(complaints.Zip(told), pair => Assert.Contains(pair.First, pair.Second));
    }
}
