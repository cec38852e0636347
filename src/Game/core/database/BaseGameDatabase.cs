namespace Torvane;

/// <summary>Knows where the game's data is and puts it into the registry.</summary>
public abstract partial class BaseGameDatabase : Definition
{
    public async Task LoadData(GameInstance gameInstance)
    {
        await LoadDataImplement(gameInstance);
        gameInstance.LoadedGameData();
    }

    protected abstract Task LoadDataImplement(GameInstance gameInstance);
}
