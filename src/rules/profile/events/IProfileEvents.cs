using NetWork;
using Season;

namespace ProfEvents;

/// <param name="isEmpty">There is no such mailbox. False without an object: it could not be loaded.</param>
public delegate void dOnEventsDataLoaderLoadComplate(bool isEmpty, IDataObject? dataObject);

public delegate void dOnEventsDataLoaderSaveComplate(bool isSuccess);

/// <summary>True for a stored event that a new one takes the place of.</summary>
public delegate bool dWriteEventRemovePattern(IEventSystem ev);

/// <summary>An event as its receiver sees it.</summary>
public interface IUserEvent
{
    /// <summary>Marks it as dealt with. What it has changed in the profile must be there by then.</summary>
    void Delete();
}

/// <summary>An event as the mailbox sees it.</summary>
public interface IEventSystem
{
    int pr_Id { get; }
    string pr_EvName { get; }
    void Serialize(IDataObject dataObject);
    void Deserialize(int id, IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt, Action<IEventSystem> onDelete);
}

/// <summary>A player's mailbox.</summary>
public interface IProfileEvents
{
    void LoadEvents(Action? onComplate);

    /// <summary>Removes from storage what has been dealt with.</summary>
    void DeleteWorked(Action? onComplate);

    void WriteEvent(IEventSystem ev, Action? onComplate, dWriteEventRemovePattern? removeblePattern);
}

/// <summary>Where the mailbox is stored.</summary>
public interface IEventsDataLoader
{
    /// <summary>Fetches a fresh copy.</summary>
    void LoadEventsDataObject(dOnEventsDataLoaderLoadComplate clbk);

    /// <summary>False when it was not stored, for example because another copy was meanwhile.</summary>
    void SaveDataObject(IDataObject dataObject, dOnEventsDataLoaderSaveComplate clbk);

    void ErrorNotFoundObject();

    /// <summary>Runs the call after a pause.</summary>
    void Repeat(Action call);
}

/// <summary>Makes, files and announces events by their kind.</summary>
public interface IConcreteEvents
{
    /// <summary>Null, with a report, for an unknown kind.</summary>
    IEventSystem? Create(int id, IDataObject dataObject, bool isOnlyCreate);

    void Delete(int id);
    void NotifyObservers(int id);
}

/// <summary>
/// What the owner of a mailbox remembers of the events that he has dealt with, stored together with all they have changed.
/// </summary>
public interface IWorkedEvents
{
    bool IsWorked(int id);
    void Mark(int id);

    /// <summary>Forgets the events that are gone from the mailbox.</summary>
    void Keep(IReadOnlyCollection<int> storedIds);

    void Save(Action onComplate);
}
