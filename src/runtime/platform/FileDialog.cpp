// The system's file dialogs, as programs of their own, so that the loop goes on meanwhile.
#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <vector>

#include "runtime/platform/Application.h"
#include "runtime/platform/Log.h"

namespace {

using Command = std::vector<std::string>;

// A program that prints the chosen path. It ends with this object.
class FileDialog : public Object {
public:
    FileDialog(Object* owner, Application::FileChosen chosen) : _owner(owner), _chosen(std::move(chosen)) {}

    ~FileDialog() override {
        if (_process > 0) {
            kill(_process, SIGTERM);
            waitpid(_process, nullptr, 0);
            close(_output);
        }
    }

    // False where there is no such program. No shell reads the words.
    bool start(const Command& command) {
        int ends[2];
        if (pipe2(ends, O_CLOEXEC | O_NONBLOCK) != 0)
            return false;
        std::vector<char*> words;
        for (const std::string& word : command)
            words.push_back(const_cast<char*>(word.c_str()));
        words.push_back(nullptr);
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
        posix_spawn_file_actions_addopen(&actions, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
        bool started = posix_spawnp(&_process, words[0], &actions, nullptr, words.data(), environ) == 0;
        posix_spawn_file_actions_destroy(&actions);
        close(ends[1]);
        _output = ends[0];
        if (!started) {
            close(_output);
            _process = 0;
        }
        return started;
    }

    void poll() {
        char part[1024];
        ssize_t count;
        while ((count = read(_output, part, sizeof part)) > 0)
            _path.append(part, std::size_t(count));
        bool ended = count == 0;
        if (!ended && _owner.holds())
            return;
        cancelCallbacks(this);
        if (_path.ends_with('\n'))
            _path.pop_back();
        if (Ref<Object> owner(_owner.owner()); owner && !_path.empty())
            _chosen(_path);
    }

private:
    Tie _owner;
    Application::FileChosen _chosen;
    pid_t _process = 0;
    int _output = -1;
    std::string _path;
};

// Runs the first of the programs that is there.
void open(Application& application, const std::vector<Command>& commands, Object* owner,
          Application::FileChosen chosen) {
    Ref<FileDialog> dialog = make<FileDialog>(owner, std::move(chosen));
    for (const Command& command : commands)
        if (dialog->start(command)) {
            application.addPoller(dialog.get(), [dialog] {
                dialog->poll();
                return false;
            });
            return;
        }
    warn("this system has no file dialog: neither " + commands[0][0] + " nor " + commands[1][0]);
}

}  // namespace

void Application::chooseFileToOpen(const std::string& title, const std::string& pattern, Object* owner,
                                   FileChosen chosen) {
    open(*this,
         {{"zenity", "--file-selection", "--title=" + title, "--file-filter=" + pattern},
          {"kdialog", "--title", title, "--getopenfilename", ".", pattern}},
         owner, std::move(chosen));
}

void Application::chooseFileToSave(const std::string& title, const std::string& name, Object* owner,
                                   FileChosen chosen) {
    open(*this,
         {{"zenity", "--file-selection", "--save", "--confirm-overwrite", "--title=" + title, "--filename=" + name},
          {"kdialog", "--title", title, "--getsavefilename", name}},
         owner, std::move(chosen));
}
