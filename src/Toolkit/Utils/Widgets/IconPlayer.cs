/*
 * Keeps the icon given to Init for derived classes.
 */
namespace Toolkit;

public class IconPlayer
{
    protected IconObject? iconObject;

    public void Init(IconObject iconObject) => this.iconObject = iconObject;
}
