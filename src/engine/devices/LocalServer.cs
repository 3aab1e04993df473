namespace Quillmark.Engine;

/// <summary>Answers web requests inside the program, instead of a real server. Registered with <see cref="Web.Serve"/>.</summary>
/// <param name="path">Rest of the address after the prefix that was registered.</param>
/// <param name="form">Fields of the sent form and of the address's query.</param>
/// <param name="answer">To be called with the HTTP status, or 0 if there is no answer, and the body.</param>
public delegate void LocalServer(string path, IReadOnlyDictionary<string, string> form, Action<int, string> answer);
