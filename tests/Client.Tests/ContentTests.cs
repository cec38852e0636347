/*
 * Has the built program check its own content and expects success.
 */
namespace Client.Tests;

public class ContentTests
{
    [Fact]
    public void Everything_authored_passes_the_content_check() => BuiltProgram.Run("--check");
}
