/*
 * Wraps a tag's text in a value that converts implicitly to string.
 */
namespace Torvane;

public struct TagReference(string tag)
{
    public string tag = tag;

    public readonly string Tag => tag;

    public void Set(string tag) => this.tag = tag;

    public static implicit operator string(TagReference reference) => reference.tag;
}
