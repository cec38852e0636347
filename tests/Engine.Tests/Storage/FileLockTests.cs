/*
 * Checks that a lock file has one holder at a time, and that a caller still gets a lock where the
 * file can't be made.
 */
using Engine.Storage;

public class FileLockTests : EngineTest
{
    private static string Mark => AppFolders.DataFile("Ada.lock");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_at_a_time_has_it_also_if_it_may_not_be_changed(bool isReadOnly)
    {
        // Released once, the file stays on disk for SetAttributes to mark.
        FileLock.TryTake(Mark)!.Dispose();
        if (isReadOnly)
            File.SetAttributes(Mark, FileAttributes.ReadOnly);
        using (FileLock.TryTake(Mark))
            Assert.Null(FileLock.TryTake(Mark));
        using var again = FileLock.TryTake(Mark);
        Assert.NotNull(again);
    }

    [Fact]
    public void Where_none_can_be_made_nobody_is_kept_out()
    {
        Directory.CreateDirectory(Mark);
        Assert.NotNull(FileLock.TryTake(Mark));
    }
}
