/*
 * Holds a template, possibly null, with its level and amount.
 */
namespace Torvane;

public partial struct SpawnTemplateData<T>
    where T : BaseGameEntity
{
    public T? entityTemplate;
    public int level;
    public int amount;
}
