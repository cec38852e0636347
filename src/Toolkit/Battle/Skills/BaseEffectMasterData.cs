/*
 * Holds the texts of an effect, each empty rather than null until set.
 */
namespace Toolkit;

public class BaseEffectMasterData
{
    public string id = "";
    public string name = "";
    public string description = "";
}
