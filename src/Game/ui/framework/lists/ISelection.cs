/// <summary>What a list of rows needs of its selection manager, whichever events that one has.</summary>
public interface ISelection<TUI>
{
    TUI? SelectedUI { get; }

    AuthoredEvent<TUI> Chosen { get; }

    /// <summary>When the others have been given up, and it is the selected one.</summary>
    AuthoredEvent<TUI> Settled { get; }

    AuthoredEvent<TUI> GivenUp { get; }

    int IndexOf(TUI ui);

    void Add(TUI? ui);

    void Clear();
}
