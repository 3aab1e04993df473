using Quillmark.Backend;

namespace NetWork;

/// <summary>The way to the backend of one environment, and the secret with which devices register there.</summary>
/// <param name="Leave">Ends a way that may be gone when the game starts anew; null for one that lasts as long as the program.</param>
public sealed record BackendEntry(IBackend Backend, string RegistrationSecret, Action? Leave = null);
