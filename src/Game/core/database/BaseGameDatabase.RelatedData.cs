namespace Torvane;

public abstract partial class BaseGameDatabase
{
    // Skills, effects and sets that only other data refers to would be unknown without this.
    [DevExtMethods("LoadDataImplement")]
    private void PrepareData(GameInstance gameInstance) => GameInstance.PrepareRelatedData();
}
