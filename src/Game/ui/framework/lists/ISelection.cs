using Torvane;

/// <summary>What a list of rows needs of its selection manager, whichever events that one has.</summary>
public interface ISelection<TUI>
{
    TUI? SelectedUI { get; }

    AuthoredEvent<TUI> Chosen { get; }

    AuthoredEvent<TUI> GivenUp { get; }

    int IndexOf(TUI ui);

    void Add(TUI? ui);

    void Clear();
}
