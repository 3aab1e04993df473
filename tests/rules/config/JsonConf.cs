using NetWork;
using ProfConfig;
using Quillmark.Documents;

namespace Quillmark.Tests.Rules.Config;

/// <summary>Creates parts of the configuration from JSON texts that only contain the values that a test needs.</summary>
static class JsonConf
{
    /// <summary>Returns the same JSON text for each part of the configuration.</summary>
    sealed class Source(string json) : IConfDataObject
    {
        public void Load(string name, dOnConfDataObjectLoad clbk) => clbk(true, new PIODataObject(DocumentJson.Read(json)));
    }

    public static T Load<T>(T conf, string json) where T : IConf
    {
        conf.Init(new Source(json), _ => { });
        return conf;
    }
}
