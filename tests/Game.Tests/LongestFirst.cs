using Xunit.Abstractions;

[assembly: TestCollectionOrderer(nameof(LongestFirst), "Game.Tests")]

/// <summary>What plays for minutes begins first, or one process would still be at it when all others are done.</summary>
public class LongestFirst : ITestCollectionOrderer
{
    private static readonly string[] folders = ["Play", "Online", "Samples", "Screens", "Database"];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(one => Array.FindIndex(folders, folder => one.DisplayName.Contains($" {folder}.")) is >= 0 and var place ? place : folders.Length);
}
