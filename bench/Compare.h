// Times our code against a reference implementation of the same work.
#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <vector>

// In milliseconds.
template <class Work>
double timeOf(const Work& work) {
    auto begin = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
}

// The CPU time of the calling thread, which other programs do not affect.
template <class Work>
double processorTimeOf(const Work& work) {
    auto now = [] {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
    };
    const double begin = now();
    work();
    return now() - begin;
}

// The lower quartile: other programs on the machine only ever make it slower, but one lucky round tells nothing.
inline double calmOf(std::vector<double> times) {
    const auto quarter = times.begin() + long(times.size() / 4);
    std::nth_element(times.begin(), quarter, times.end());
    return *quarter;
}

struct Comparison {
    double ours, theirs;

    // The line that a benchmark ends with.
    void print(const char* name) const {
        std::printf("ours %.3f ms, theirs %.3f ms\n%s ratio %.2f\n", ours, theirs, name, ours / theirs);
    }
};

// Runs the two in turns, so that both see the same load. Each returns the milliseconds that it took.
template <class Ours, class Theirs>
Comparison compare(int rounds, const Ours& ours, const Theirs& theirs) {
    std::vector<double> ourTimes, theirTimes;
    for (int round = 0; round < rounds; ++round) {
        ourTimes.push_back(ours());
        theirTimes.push_back(theirs());
    }
    return {calmOf(ourTimes), calmOf(theirTimes)};
}
