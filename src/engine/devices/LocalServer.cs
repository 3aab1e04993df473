namespace Quillmark.Engine;

/// <param name="path">Behind the served beginning of the address.</param>
/// <param name="form">Fields of the form and of the query.</param>
/// <param name="answer">Takes a status as servers give it, 0 when there is no server, and a text.</param>
public delegate void LocalServer(string path, IReadOnlyDictionary<string, string> form, Action<int, string> answer);
