using Quillmark.Backend;

namespace NetWork;

/// <summary>The way to the backend of one environment, and the secret with which devices register there.</summary>
public sealed record BackendEntry(IBackend Backend, string RegistrationSecret);
